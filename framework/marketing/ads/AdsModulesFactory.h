/*
 * Declares the factory that turns parsed data and settings into network modules.
 */
#pragma once

#include <memory>
#include <vector>

#include "framework/marketing/ads/AdsNetModule.h"
#include "framework/marketing/ads/AdsSettings.h"

namespace framework {

class AdsModulesFactory {
public:
    explicit AdsModulesFactory(const AdsSettings& settings) : settings(settings) {}

    std::vector<std::unique_ptr<AdsNetModule>> CreateModules(engine::JsonView root) const;

private:
    // Only a reference, so the settings must outlive the factory.
    const AdsSettings& settings;
};

}  // namespace framework
