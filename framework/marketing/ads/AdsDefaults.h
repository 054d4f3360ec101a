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

    // Null if there is neither an entry for this country nor a default one.
    Distribution* GetRewardedDistribution(const std::string& country);
    Distribution* GetInterstitialDistribution(const std::string& country);
    std::vector<AdsNetModule*> GetModulesForDistribution(const Distribution* distribution) const;

    bool ReloadAdsOnResume() const { return reloadAdsOnResume; }
    // If ReloadAdsOnResume(), an ad is loaded again when the player comes back after more than this many seconds.
    std::int64_t AfterResumeAdsReloadTimer() const { return afterResumeAdsReloadTimer; }

private:
    using Distributions = std::map<std::string, Distribution>;

    Distributions rewardedDistributionByCountry, interstitialDistributionByCountry;
    const std::vector<std::unique_ptr<AdsNetModule>> modules;
    const bool reloadAdsOnResume;
    const std::int64_t afterResumeAdsReloadTimer;
};

}  // namespace framework
