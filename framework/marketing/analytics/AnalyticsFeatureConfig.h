/*
 * Holds the settings from which AnalyticsFeature is built: the services that take part and the
 * name of the file with their parameters.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "framework/core/features/FeatureConfig.h"
#include "framework/marketing/analytics/AnalyticsService.h"

namespace framework {

class AnalyticsFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override {
        // The override replaces the base method, so the base fields are described only because of
        // this call.
        FeatureConfig::Describe(archive);
        archive("analytics", analytics)("paramsFileName", paramsFileName);
    }

    std::vector<std::unique_ptr<AnalyticsService>> analytics;
    std::string paramsFileName;
};

}  // namespace framework
