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

// Offers that begin when something happens and end after a while. The game starts them, tells what happens, and shows
// those that run.
class OffersFeature : public InstantFeature, public ICoreSaveable {
public:
    explicit OffersFeature(const OffersFeatureConfig& config);

    void ApplyConfigurationPatch(const std::string& patch);  // before Initialize; only the first that fits counts
    std::string TextConfig() const;                          // the offers file, patched

    void Initialize(OfferServiceCollection services);  // once the save is loaded and the game is about to begin
    const OfferStorage& Storage() const { return storage; }
    OfferStorage& Storage() { return storage; }

    // All that follows: since Initialize.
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
