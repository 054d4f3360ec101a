#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Json.h"
#include "foundation/Block.h"
#include "framework/core/features/FeatureConfig.h"

namespace framework {

// Data may speak of experiments whose values a service would tell. There are none in this game.
class SplitTestingFeatureConfig : public FeatureConfig {};

// Makes a value of what such a service tells.
template <class T>
class IConfigValueConverter {
public:
    virtual ~IConfigValueConverter() = default;
    virtual T Convert(const std::string& text) const = 0;
};

namespace JsonValueConvert {
engine::Json Convert(const std::string& text);  // throws for broken texts
}

class JsonValueConverter : public IConfigValueConverter<engine::Json> {
public:
    engine::Json Convert(const std::string& text) const override;
};

// How the values are to be fetched.
struct FetchConfigurationParameters {
    std::int64_t CacheExpiration = 0;  // seconds for which they are good
    bool RetryOnExperimentChange = false;
    foundation::Block<> SuccessHandler;
    foundation::FailBlock FailHandler;
};

}  // namespace framework
