/*
 * Connects the AppLovin MAX network to the common module interface. The constructor reads the keys
 * from the network's section, and shows are handed to the processor together with their callbacks.
 */
#include "framework/marketing/ads/ApplovinMAXModule.h"

#include <utility>

#include "framework/marketing/ads/Distribution.h"

namespace framework {

// The section key also becomes the module's name, under which AdsManager looks it up, so a
// distribution must use the same text.
ApplovinMAXModule::ApplovinMAXModule(engine::JsonView section)
    : AdsNetModule(section, Constants::ApplovinMaxKey),
      sdkKey(section["sdk_key"].Text()),
      processor(section["rewarded_placement_id_android"].Text(), section["interstitial_placement_id_android"].Text()) {}

void ApplovinMAXModule::ShowRewarded(foundation::Block<> onSuccess, foundation::Block<> onSkip,
                                     foundation::Block<> onClick, foundation::FailBlock onFail) {
    // The callbacks are moved, so the processor is their only owner from here on.
    processor.ShowRewardedAd(std::move(onSuccess), std::move(onSkip), std::move(onClick), std::move(onFail));
}

void ApplovinMAXModule::ShowInterstitial(foundation::Block<> onSuccess, foundation::Block<> onClick,
                                         foundation::FailBlock onFail) {
    processor.ShowInterstitial(std::move(onSuccess), std::move(onClick), std::move(onFail));
}

}  // namespace framework
