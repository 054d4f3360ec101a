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

// What the game lends to the offers. Only the factory is needed, and only where there are offers.
class OfferServiceCollection {
public:
    std::shared_ptr<IOfferFactory> OfferFactory;
    std::shared_ptr<IOfferShopItemFactory> ShopItemFactory;
    std::shared_ptr<IOfferActivationVerifier> ActivationVerifier;
    std::shared_ptr<IOfferLifetimeManager> LifetimeManager;
};

// All offers as data defines them, and what has become of them for this player. Each event starts and ends some.
class OfferStorage {
public:
    OfferStorageState state;  // loaded before Initialize

    // {"offers": [...], "iaps": [...]}, as they are now, and as the game was shipped
    void Initialize(OfferServiceCollection services, const std::string& rawConfig, const std::string& shippedConfig);
    OfferLifetimeManager& Lifetime() { return *lifetimeManager; }  // since then

    void RefreshActivations();
    void ProcessLifetimeEvent(const OfferLifetimeEvent& lifetimeEvent);
    void ProcessTriggerEvent(const OfferTriggerEvent& triggerEvent);

    const std::vector<std::unique_ptr<Offer>>& Offers() const { return offers; }
    // Taken back meanwhile. Nobody is offered them, but some have bought them, and pay in cash days later.
    const std::vector<std::unique_ptr<Offer>>& FormerOffers() const { return formerOffers; }
    const std::vector<std::shared_ptr<OfferShopItem>>& ShopItems() const { return shopItems; }  // also of those
    const std::vector<OfferActivation>& Activations() const { return state.Activations(); }
    const std::vector<OfferActivationHistory>& ActivationHistories() const { return state.ActivationHistories(); }

    // None of these when there is nothing of that name.
    const Offer* FindOfferById(const std::string& id) const;
    const OfferActivation* FindActivationById(const std::string& id) const { return state.GetActivationById(id); }
    OfferActivation* FindActivationById(const std::string& id) { return state.GetActivationById(id); }
    const OfferActivationHistory* FindHistoryById(const std::string& id) const { return state.GetHistoryById(id); }
    std::shared_ptr<OfferShopItem> FindShopItemByName(const std::string& itemName) const;
    const OfferItem* FindOfferItemByActivation(const OfferActivation& activation) const;  // meant for this player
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
