#pragma once

#include <optional>
#include <string>

#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/save/interfaces/ICoreSaveable.h"
#include "framework/store/offers/OfferStorage.h"

namespace framework {

class OffersFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override;

    std::string paramsFileName = "offers_defaults.json";
};

// Offers that start when something happens, usually for a limited time. The game initializes the feature, reports what
// happens, and shows the running offers.
class OffersFeature : public InstantFeature, public ICoreSaveable {
public:
    explicit OffersFeature(const OffersFeatureConfig& config);

    // Must be called before Initialize; only the first valid patch is used.
    void ApplyConfigurationPatch(const std::string& patch);
    std::string TextConfig() const;  // includes the patch, if there is one

    void Initialize(OfferServiceCollection services);  // the save must be loaded before
    const OfferStorage& Storage() const { return storage; }
    OfferStorage& Storage() { return storage; }

    // The functions below may only be called after Initialize.
    void RegisterTriggerEvent(const OfferTriggerEvent& triggerEvent) { storage.ProcessTriggerEvent(triggerEvent); }
    void RegisterLifetimeEvent(const OfferLifetimeEvent& lifetimeEvent) { storage.ProcessLifetimeEvent(lifetimeEvent); }
    void RefreshActivations() { storage.RefreshActivations(); }
    OfferLifetimeManager::News& OfferActivated() { return storage.Lifetime().OfferActivated; }
    OfferLifetimeManager::News& OfferPurchased() { return storage.Lifetime().OfferPurchased; }
    OfferLifetimeManager::News& OfferExpired() { return storage.Lifetime().OfferExpired; }
    OfferLifetimeManager::News& OfferStopped() { return storage.Lifetime().OfferStopped; }

    std::string SaveKey() const override { return "offrs"; }
    void DescribeState(engine::Archive& state) override { storage.state.Describe(state); }

private:
    const OffersFeatureConfig config;
    OfferStorage storage;
    std::optional<std::string> patchedConfig;
};

}  // namespace framework
