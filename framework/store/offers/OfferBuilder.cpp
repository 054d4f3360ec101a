/*
 * Turns the JSON description of an offer into an Offer. FromData remembers the data and creates
 * the empty instance at once, the With methods set options and factories, and Build fills the
 * instance and gives it away. Platforms and items have their own steps because they depend on
 * defaults and on the factories given.
 */
#include "framework/store/offers/OfferBuilder.h"

#include <nlohmann/json.hpp>
#include <utility>
#include <vector>

#include "engine/data/Records.h"
#include "framework/store/offers/OfferTrigger.h"
#include "framework/store/offers/OfferTriggerFactory.h"

namespace framework {

using engine::Json;
using engine::JsonView;

// Returns an empty list if the entry is missing or isn't an array, so the callers can loop without
// checking.
static std::vector<JsonView> ListIn(const JsonView& from, const char* name) {
    std::vector<JsonView> list;
    if (from[name].IsArray())
        for (const auto& [none, item] : from[name].Items())
            list.push_back(item);
    return list;
}

OfferBuilder& OfferBuilder::FromData(const Json& offerData) {
    // Only the address is kept, and Build reads through it later.
    data = &offerData;
    offer = CreateOfferInstance(offerData);
    return *this;
}

OfferBuilder& OfferBuilder::WithParseOnBuild(bool value) {
    parseOnBuild = value;
    return *this;
}

OfferBuilder& OfferBuilder::WithTriggerFactory(IOfferTriggerFactory* factory) {
    triggerFactory = factory;
    return *this;
}

OfferBuilder& OfferBuilder::WithItemFactory(IOfferItemFactory* factory) {
    itemFactory = factory;
    return *this;
}

OfferBuilder& OfferBuilder::WithRewardFactory(IOfferRewardFactory* factory) {
    rewardFactory = factory;
    return *this;
}

std::unique_ptr<Offer> OfferBuilder::Build() {
    // Ownership passes to the caller, so another Build returns null until FromData is called
    // again. The check also protects the access to data below, which is set whenever there is an
    // offer.
    if (!offer || !parseOnBuild)
        return std::move(offer);
    const JsonView from(*data);
    engine::ReadRecord(from, *offer, "offer \"" + from["id"].Text() + "\"");
    offer->OfferType = ParseOpenEnum(from["type"].Text(), OfferType{});
    for (const JsonView& fallback : ListIn(from, "fallback_offers")) {
        FallbackOffer read{fallback["offer_id"].Text(), {}};
        for (const JsonView& reason : ListIn(fallback, "reasons"))
            read.Reasons.push_back(reason.Text());
        offer->AddFallback(std::move(read));
    }
    ReadPlatforms(*offer);
    // Without a trigger factory the triggers are skipped. A null from the factory is ignored by
    // AddTrigger.
    for (const JsonView& trigger : ListIn(from, "triggers"))
        if (triggerFactory)
            offer->AddTrigger(triggerFactory->CreateTrigger(trigger.Tree()));
    for (const JsonView& region : ListIn(from, "regions"))
        if (std::string name = region.Text(); !name.empty())
            offer->AddRegion(std::move(name));
    for (const JsonView& item : ListIn(from, "items"))
        ReadItem(*offer, item.Tree());
    return std::move(offer);
}

void OfferBuilder::ReadPlatforms(Offer& to) const {
    int platforms = 0;
    for (const JsonView& platform : ListIn(*data, "platforms"))
        platforms |= static_cast<int>(ParseOpenEnum(platform.Text(), OfferPlatformTypes::None));
    // If the list is missing or empty, the offer keeps the platforms it was created with, which is
    // All for a plain Offer.
    if (platforms != 0)
        to.PlatformTypes = static_cast<OfferPlatformTypes>(platforms);
}

void OfferBuilder::ReadItem(Offer& to, const Json& itemData) const {
    const JsonView from(itemData);
    if (itemFactory) {
        if (std::optional<OfferItem> item = itemFactory->CreateItem(itemData))
            to.AddItem(std::move(*item));
        // Returns even if the item factory gave nothing; the reward factory isn't a second
        // attempt.
        return;
    }
    if (!rewardFactory || !from["reward"].HasValue())
        return;
    OfferItem item{.UserType = ParseOpenEnum(from["user_type"].Text(), OfferUserType::Default),
                   .ShopItemName = from["offer_name"].Text(),
                   .Reward = rewardFactory->CreateReward(from["reward"].Tree())};
    if (from["hard_price"].HasValue())
        item.HardPrice = from["hard_price"].Double();
    // An item whose reward couldn't be created is dropped, so it doesn't take the place of a later
    // item for the same kind of player.
    if (item.Reward)
        to.AddItem(std::move(item));
}

}  // namespace framework
