/*
 * Writes each synchronous load request of the mock to the log and loads nothing.
 */
#include "framework/marketing/ads/AdsManagerMock.h"

#include "foundation/Logger.h"

namespace framework {

void AdsManagerMock::TryToLoadRewardedAds() { foundation::Logger::Log("AdsMock", "TryToLoadRewardedAds"); }
void AdsManagerMock::TryToLoadInterstitialAds() { foundation::Logger::Log("AdsMock", "TryToLoadInterstitialAds"); }

}  // namespace framework
