#pragma once

#include "engine/base/Archive.h"

namespace framework {

class FeatureConfig {
public:
    virtual ~FeatureConfig() = default;
    virtual void Describe(engine::Archive& archive) { archive("Enabled", Enabled); }

    bool Enabled = false;  // false: the game runs without this feature, unless FeatureStorageBuilder creates it anyway
};

}  // namespace framework
