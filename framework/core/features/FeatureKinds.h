#pragma once

#include <functional>
#include <map>
#include <memory>
#include <type_traits>
#include <utility>

#include "framework/core/features/Feature.h"
#include "framework/core/features/FeatureConfig.h"
#include "framework/core/features/FeatureDependencyType.h"

namespace framework {
class IAppEvents;

// Each library adds its features here, once for the whole process.
class FeatureKinds {
public:
    class Maker {
    public:
        std::function<std::unique_ptr<FeatureConfig>()> config;
        std::function<std::unique_ptr<Feature>(const FeatureConfig& config, IAppEvents& appEvents)> feature;
    };

    static FeatureKinds& Get();

    // The feature's constructor takes its configuration and the application's events, one of them, or nothing. It must
    // copy what it needs of the configuration.
    template <class F, class Config = FeatureConfig>
    FeatureKinds& Add(FeatureDependencyType kind) {
        makers[kind] = {[] { return std::make_unique<Config>(); },
                        [](const FeatureConfig& any, IAppEvents& appEvents) -> std::unique_ptr<Feature> {
                            const auto& config = static_cast<const Config&>(any);
                            if constexpr (std::is_constructible_v<F, const Config&, IAppEvents&>)
                                return std::make_unique<F>(config, appEvents);
                            else if constexpr (std::is_constructible_v<F, const Config&>)
                                return std::make_unique<F>(config);
                            else if constexpr (std::is_constructible_v<F, IAppEvents&>)
                                return std::make_unique<F>(appEvents);
                            else
                                return std::make_unique<F>();
                        }};
        return *this;
    }

    // For a kind that data can configure although this game has no such feature.
    template <class Config>
    FeatureKinds& AddConfig(FeatureDependencyType kind) {
        makers[kind] = {[] { return std::make_unique<Config>(); }, {}};
        return *this;
    }

    const std::map<FeatureDependencyType, Maker>& All() const { return makers; }

private:
    std::map<FeatureDependencyType, Maker> makers;
};

}  // namespace framework
