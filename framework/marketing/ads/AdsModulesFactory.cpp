/*
 * Builds one module for each known network and hands it its own section of the parsed data, looked
 * up by the network's key. The caller owns the modules.
 */
#include "framework/marketing/ads/AdsModulesFactory.h"

#include "framework/marketing/ads/ApplovinMAXModule.h"
#include "framework/marketing/ads/Distribution.h"
#include "framework/marketing/ads/PlaceholderNetModules.h"

namespace framework {

std::vector<std::unique_ptr<AdsNetModule>> AdsModulesFactory::CreateModules(engine::JsonView root) const {
    using namespace Constants;
    std::vector<std::unique_ptr<AdsNetModule>> modules;
    // Sections aren't checked here: a module is created even if its section is missing, and
    // AdsNetModule then marks it as disabled.
    modules.push_back(std::make_unique<EngineAdsNetModule>(root[EngineAdsKey]));
    modules.push_back(std::make_unique<ApplovinAdsNetModule>(root[ApplovinAdsKey], settings));
    modules.push_back(std::make_unique<IronSrcAdsNetModule>(root[IronSrcAdsKey]));
    modules.push_back(std::make_unique<GoogleAdsNetModule>(root[GoogleAdsKey]));
    modules.push_back(std::make_unique<ApplovinMAXModule>(root[ApplovinMaxKey]));
    modules.push_back(std::make_unique<HuaweiAdsNetModule>(root[HuaweiAdsKey]));
    modules.push_back(std::make_unique<MetaAdsNetModule>(root[MetaAdsKey]));
    return modules;
}

}  // namespace framework
