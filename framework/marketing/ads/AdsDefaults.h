#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "framework/marketing/ads/AdsNetModule.h"
#include "framework/marketing/ads/AdsSettings.h"
#include "framework/marketing/ads/Distribution.h"

namespace framework {

// Countries without an entry use that of "default".
class AdsDefaults {
public:
    static constexpr const char* DefaultDistributionKey = "default";

    AdsDefaults(engine::JsonView node, const AdsSettings& settings);

    // Null if no advertisements are shown in this country.
    Distribution* GetRewardedDistribution(const std::string& country);
    Distribution* GetInterstitialDistribution(const std::string& country);
    std::vector<AdsNetModule*> GetModulesForDistribution(const Distribution* distribution) const;

    bool ReloadAdsOnResume() const { return reloadAdsOnResume; }
    // After so many seconds away from the game, an ad is loaded again.
    std::int64_t AfterResumeAdsReloadTimer() const { return afterResumeAdsReloadTimer; }

private:
    using Distributions = std::map<std::string, Distribution>;

    Distributions rewardedDistributionByCountry, interstitialDistributionByCountry;
    const std::vector<std::unique_ptr<AdsNetModule>> modules;
    const bool reloadAdsOnResume;
    const std::int64_t afterResumeAdsReloadTimer;
};

}  // namespace framework
