#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/store/offers/Offer.h"
#include "framework/store/offers/OfferActivationVerifier.h"
#include "framework/store/offers/OfferCheckTimer.h"
#include "framework/store/offers/OfferLifetimeManager.h"
#include "framework/store/offers/OfferShopItem.h"
#include "framework/store/offers/OfferStorageState.h"

namespace framework {
class IOfferFactory;
class IOfferShopItemFactory;

// What the game provides for its offers. Only OfferFactory is required, and only if there are offers.
class OfferServiceCollection {
public:
    std::shared_ptr<IOfferFactory> OfferFactory;
    std::shared_ptr<IOfferShopItemFactory> ShopItemFactory;
    std::shared_ptr<IOfferActivationVerifier> ActivationVerifier;
    std::shared_ptr<IOfferLifetimeManager> LifetimeManager;
};

class OfferStorage {
public:
    OfferStorageState state;  // must be loaded before Initialize

    // Both texts have the form {"offers": [...], "iaps": [...]}. rawConfig holds the current offers, shippedConfig
    // those that the game was shipped with.
    void Initialize(OfferServiceCollection services, const std::string& rawConfig, const std::string& shippedConfig);
    OfferLifetimeManager& Lifetime() { return *lifetimeManager; }

    void RefreshActivations();
    void ProcessLifetimeEvent(const OfferLifetimeEvent& lifetimeEvent);
    void ProcessTriggerEvent(const OfferTriggerEvent& triggerEvent);

    const std::vector<std::unique_ptr<Offer>>& Offers() const { return offers; }
    // Offers that the game was shipped with but that have been withdrawn. They don't start any more, but a player may
    // have ordered one and pay in cash days later.
    const std::vector<std::unique_ptr<Offer>>& FormerOffers() const { return formerOffers; }
    // Includes the items of former offers.
    const std::vector<std::shared_ptr<OfferShopItem>>& ShopItems() const { return shopItems; }
    const std::vector<OfferActivation>& Activations() const { return state.Activations(); }
    const std::vector<OfferActivationHistory>& ActivationHistories() const { return state.ActivationHistories(); }

    const Offer* FindOfferById(const std::string& id) const;
    const OfferActivation* FindActivationById(const std::string& id) const { return state.GetActivationById(id); }
    OfferActivation* FindActivationById(const std::string& id) { return state.GetActivationById(id); }
    const OfferActivationHistory* FindHistoryById(const std::string& id) const { return state.GetHistoryById(id); }
    std::shared_ptr<OfferShopItem> FindShopItemByName(const std::string& itemName) const;
    // Each kind of player can get a different item, see OfferUserType. The player gets the item for the kind that he
    // was when the offer started.
    const OfferItem* FindOfferItemByActivation(const OfferActivation& activation) const;
    std::shared_ptr<OfferShopItem> FindShopItemByActivation(const OfferActivation& activation) const;

private:
    void Parse(const std::string& rawConfig, std::vector<std::unique_ptr<Offer>>& into);
    void CheckVersion();

    std::vector<std::unique_ptr<Offer>> offers, formerOffers;
    std::vector<std::shared_ptr<OfferShopItem>> shopItems;
    OfferServiceCollection services;
    std::unique_ptr<OfferActivationVerifier> activationVerifier;
    std::unique_ptr<OfferLifetimeManager> lifetimeManager;
    OfferCheckTimer timer;
    std::vector<engine::Subscription> timerEvents;
};

}  // namespace framework
