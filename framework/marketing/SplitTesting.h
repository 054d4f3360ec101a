#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Json.h"
#include "foundation/Block.h"
#include "framework/core/features/FeatureConfig.h"

namespace framework {

// The configuration of experiments whose values come from a service. This game has no experiments.
class SplitTestingFeatureConfig : public FeatureConfig {};

template <class T>
class IConfigValueConverter {
public:
    virtual ~IConfigValueConverter() = default;
    virtual T Convert(const std::string& text) const = 0;
};

namespace JsonValueConvert {
engine::Json Convert(const std::string& text);  // throws if the text isn't valid JSON
}

class JsonValueConverter : public IConfigValueConverter<engine::Json> {
public:
    engine::Json Convert(const std::string& text) const override;
};

struct FetchConfigurationParameters {
    std::int64_t CacheExpiration = 0;  // seconds
    bool RetryOnExperimentChange = false;
    foundation::Block<> SuccessHandler;
    foundation::FailBlock FailHandler;
};

}  // namespace framework
