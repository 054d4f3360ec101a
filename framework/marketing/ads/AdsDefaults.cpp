/*
 * Holds the ad settings read from one JSON node: which networks a country uses for each kind of
 * ad, and the ad modules themselves. A caller first gets a country's distribution, then passes it
 * to GetModulesForDistribution to learn which modules may serve it.
 */
#include "framework/marketing/ads/AdsDefaults.h"

#include "engine/language/LetterCase.h"
#include "framework/marketing/ads/AdsModulesFactory.h"

namespace framework {

namespace {

// Used both for storing and for looking up, so "US" in the data is found as "us". If two entries
// differ only in case, the later one wins.
std::string Key(std::string_view country) { return engine::ChangeCase(country, engine::LetterCase::Lower); }

std::map<std::string, Distribution> Read(engine::JsonView table) {
    std::map<std::string, Distribution> distributions;
    for (const auto& [country, weights] : table.Items())
        distributions.insert_or_assign(Key(country), Distribution(weights));
    return distributions;
}

// Never inserts, so the tables keep their size and the returned pointers stay valid as long as the
// AdsDefaults. Countries without an entry share one default object, so a change made through the
// pointer affects them all.
Distribution* Find(std::map<std::string, Distribution>& table, const std::string& country) {
    auto found = table.find(Key(country));
    if (found == table.end())
        found = table.find(AdsDefaults::DefaultDistributionKey);
    return found == table.end() ? nullptr : &found->second;
}

}  // namespace

// The factory is a temporary that is needed only while the modules are created.
AdsDefaults::AdsDefaults(engine::JsonView node, const AdsSettings& settings)
    : rewardedDistributionByCountry(Read(node["rewarded_distribution"])),
      interstitialDistributionByCountry(Read(node["interstitial_distribution"])),
      modules(AdsModulesFactory(settings).CreateModules(node)),
      reloadAdsOnResume(node["reload_ads_on_resume"].Bool()),
      afterResumeAdsReloadTimer(node["after_resume_ads_reload_timer"].Long(1800)) {}

Distribution* AdsDefaults::GetRewardedDistribution(const std::string& country) {
    return Find(rewardedDistributionByCountry, country);
}

Distribution* AdsDefaults::GetInterstitialDistribution(const std::string& country) {
    return Find(interstitialDistributionByCountry, country);
}

// A null distribution gives an empty list, so the result of a failed lookup can be passed on
// directly. The modules keep their order and still belong to this object, which must outlive the
// list.
std::vector<AdsNetModule*> AdsDefaults::GetModulesForDistribution(const Distribution* distribution) const {
    std::vector<AdsNetModule*> fit;
    for (const auto& module : modules)
        if (distribution && module->Enabled() && distribution->IsModuleAvailable(module->Name()))
            fit.push_back(module.get());
    return fit;
}

}  // namespace framework
