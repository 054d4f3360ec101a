/*
 * Loads the offers and shop items from two JSON texts and then passes events on to the running
 * offers. Trigger events go through the loaded offers and may start some; lifetime events go
 * through the activations in the state, which the lifetime manager shares by reference. Initialize
 * creates the verifier and the lifetime manager that the event functions use, so it has to run
 * first. The timer feeds the same two functions that the game calls through the feature.
 */
#include "framework/store/offers/OfferStorage.h"

#include <algorithm>
#include <exception>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"
#include "foundation/Logger.h"
#include "framework/store/offers/OfferFactories.h"
#include "framework/store/offers/OfferLifetimeEvent.h"
#include "framework/store/offers/OfferTrigger.h"

namespace framework {

using engine::Json;
using engine::JsonView;

static constexpr int currentVersion = 1;

template <class Create>
static void ForEachIn(const Json& config, const char* list, const Create& create) {
    // The try block is inside the loop, so an element that throws costs only itself and the
    // following ones are still read.
    for (const auto& [name, element] : JsonView(config)[list].Items())
        try {
            create(element.Tree());
        } catch (const std::exception& error) {
            foundation::Logger::Error("OfferStorage",
                                      std::string("An element of \"") + list + "\" is left out: " + error.what());
        }
}

void OfferStorage::Initialize(OfferServiceCollection given, const std::string& rawConfig,
                              const std::string& shippedConfig) {
    // The services come first because Parse creates offers and items through them.
    services = std::move(given);
    activationVerifier = std::make_unique<OfferActivationVerifier>(*this, services.ActivationVerifier.get());
    lifetimeManager = std::make_unique<OfferLifetimeManager>(state, services.LifetimeManager.get());
    Parse(rawConfig, offers);
    // Equal texts can't contain withdrawn offers, so the second parse is skipped and formerOffers
    // stays empty.
    if (shippedConfig != rawConfig)
        Parse(shippedConfig, formerOffers);
    // Keeps only the shipped offers whose id is gone from the current ones. With A and B shipped
    // and B and C current, A remains.
    std::erase_if(formerOffers, [this](const auto& offer) { return FindOfferById(offer->Id) != nullptr; });
    // Needs the parsed offers and the lifetime manager, and runs before the timer can raise events
    // for activations of an older save version.
    CheckVersion();
    // The subscriptions are made before StartTimer so that events raised from the start on reach
    // the storage, and they are kept in timerEvents for as long as it exists.
    timerEvents.push_back(
        timer.RaisedLifetimeEvent.Subscribe([this](const auto& event) { ProcessLifetimeEvent(event); }));
    timerEvents.push_back(
        timer.RaisedTriggerEvent.Subscribe([this](const auto& event) { ProcessTriggerEvent(event); }));
    timer.StartTimer();
    RefreshActivations();
}

void OfferStorage::Parse(const std::string& rawConfig, std::vector<std::unique_ptr<Offer>>& into) {
    Json config;
    try {
        config = engine::ParseJson(rawConfig, "offers");
    } catch (const std::exception&) {  // the game can be played without offers
        engine::ReportException("The offers file");
    }
    ForEachIn(config, "offers", [&](const Json& data) {
        // A null offer means that the factory didn't create one; it is left out without a message.
        if (auto offer = services.OfferFactory->CreateOffer(data))
            into.push_back(std::move(offer));
    });
    ForEachIn(config, "iaps", [this](const Json& data) {
        std::shared_ptr<OfferShopItem> item;
        if (services.ShopItemFactory) {
            item = services.ShopItemFactory->CreateShopItem(data);
        } else {
            item = std::make_shared<OfferShopItem>();
            engine::ReadRecord(JsonView(data), *item, "iaps");
        }
        // Both names have to match for an item to be a duplicate. As the current config is parsed
        // first, its item stays. The lambda dereferences item, so the null check below must come
        // before none_of.
        const auto isKnown = [&](const auto& other) {
            return other->Name == item->Name && other->IapName == item->IapName;
        };
        // The shipped file may contain the same item with an older price.
        if (item && std::ranges::none_of(shopItems, isKnown))
            shopItems.push_back(std::move(item));
    });
}

void OfferStorage::CheckVersion() {
    // Stores the new version and compares the old one in a single step, so the stopping below
    // happens once per save. A save with version 0 gets here once and holds 1 afterwards.
    if (std::exchange(state.Version, currentVersion) == currentVersion)
        return;
    // Stopping an offer erases it from the state, hence the loop over a copy. Activations without
    // a known offer, or whose offer has DurationOn unset, are kept.
    for (const OfferActivation& activation : std::vector(Activations()))
        if (const Offer* offer = FindOfferById(activation.Id); offer && offer->DurationOn)
            lifetimeManager->StopOffer(offer, activation);
}

void OfferStorage::RefreshActivations() {
    // Works on a copy because the check may lead to a command that changes the list. The offer is
    // null if its definition is gone, and the lifetime manager has to cope with that.
    for (const OfferActivation& activation : std::vector(Activations()))
        lifetimeManager->CheckActivation(FindOfferById(activation.Id), activation);
}

void OfferStorage::ProcessLifetimeEvent(const OfferLifetimeEvent& lifetimeEvent) {
    const auto* single = dynamic_cast<const SingleOfferLifetimeEvent*>(&lifetimeEvent);
    // A purchase can arrive after its offer has ended. It is then counted directly in the state,
    // without the lifetime manager. The use of single relies on PurchaseLifetimeEvent being a
    // SingleOfferLifetimeEvent.
    if (dynamic_cast<const PurchaseLifetimeEvent*>(&lifetimeEvent) && !FindActivationById(single->OfferId)) {
        state.PurchaseOffer(single->OfferId, OfferProviderCollection().CurrentTime());
        return;
    }
    // An event without a single offer, such as a tick, goes to all running offers. The copy keeps
    // the loop and the references passed on valid when an offer stops meanwhile.
    for (const OfferActivation& activation : std::vector(Activations()))
        if (!single || single->OfferId == activation.Id)
            lifetimeManager->ProcessEvent(lifetimeEvent, FindOfferById(activation.Id), activation);
}

void OfferStorage::ProcessTriggerEvent(const OfferTriggerEvent& triggerEvent) {
    for (const auto& offer : offers) {
        const auto& triggers = offer->Triggers();
        // One matching trigger is enough; an offer without triggers can't start here.
        if (std::none_of(triggers.begin(), triggers.end(),
                         [&](const auto& trigger) { return trigger->TriggersOnEvent(triggerEvent); }))
            continue;
        // The verifier may return the offer itself, another one in its place, or null if nothing
        // can start. The user type is read at this moment because the activation keeps it to
        // choose the item later.
        if (const Offer* next = activationVerifier->CanActivateOfferOrFallback(*offer))
            lifetimeManager->ActivateOffer(*next, OfferProviderCollection().CurrentUserType());
    }
}

// Searches the current offers only, so a withdrawn offer gives null. The storage keeps ownership
// of the result.
const Offer* OfferStorage::FindOfferById(const std::string& id) const {
    const auto found = std::find_if(offers.begin(), offers.end(), [&](const auto& offer) { return offer->Id == id; });
    return found == offers.end() ? nullptr : found->get();
}

std::shared_ptr<OfferShopItem> OfferStorage::FindShopItemByName(const std::string& itemName) const {
    const auto found =
        std::find_if(shopItems.begin(), shopItems.end(), [&](const auto& item) { return item->Name == itemName; });
    return found == shopItems.end() ? nullptr : *found;
}

const OfferItem* OfferStorage::FindOfferItemByActivation(const OfferActivation& activation) const {
    const Offer* offer = FindOfferById(activation.Id);
    return offer ? offer->GetItemByUserType(activation.UserType) : nullptr;
}

// The result is null if any link is missing: the offer, its item for the stored user type, or a
// shop item with that name.
std::shared_ptr<OfferShopItem> OfferStorage::FindShopItemByActivation(const OfferActivation& activation) const {
    const OfferItem* item = FindOfferItemByActivation(activation);
    return item ? FindShopItemByName(item->ShopItemName) : nullptr;
}

}  // namespace framework
