/*
 * Holds the activation and analytics steps common to the networks, which add their own part
 * through virtual methods.
 */
#include "framework/marketing/ads/AdsNetModule.h"

#include <utility>

namespace framework {

AdsNetModule::AdsNetModule(engine::JsonView section, std::string name)
    : enabled(section.HasValue()),
      name(std::move(name)),
      manualFirstAdLoading(section["manual_first_loading"].Bool()) {}

void AdsNetModule::Activate(bool loadAds) {
    // A repeated call changes nothing, not even loadAdsOnActivation.
    if (!enabled || activated)
        return;
    // Set first, so that ProcessActivate can read it.
    loadAdsOnActivation = loadAds;
    ProcessActivate();
    activated = true;
}

void AdsNetModule::SetAnalyticsAdapter(IAnalyticsAdapter* adapter) {
    analyticsAdapter = adapter;
    InjectAnalyticsAdapter(adapter);
}

}  // namespace framework
