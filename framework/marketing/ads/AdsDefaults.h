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

// Which networks there are, and which of them serve which country. A country without an entry has that of "default".
class AdsDefaults {
public:
    static constexpr const char* DefaultDistributionKey = "default";

    AdsDefaults(engine::JsonView node, const AdsSettings& settings);

    Distribution* GetRewardedDistribution(const std::string& country);  // none: nothing is shown there
    Distribution* GetInterstitialDistribution(const std::string& country);
    std::vector<AdsNetModule*> GetModulesForDistribution(const Distribution* distribution) const;

    bool ReloadAdsOnResume() const { return reloadAdsOnResume; }
    std::int64_t AfterResumeAdsReloadTimer() const { return afterResumeAdsReloadTimer; }  // in seconds

private:
    using Distributions = std::map<std::string, Distribution>;  // by country, in lower case

    Distributions rewardedDistributionByCountry, interstitialDistributionByCountry;
    const std::vector<std::unique_ptr<AdsNetModule>> modules;
    const bool reloadAdsOnResume;
    const std::int64_t afterResumeAdsReloadTimer;
};

}  // namespace framework
