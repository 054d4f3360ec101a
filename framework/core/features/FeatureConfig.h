#pragma once

#include "engine/base/Archive.h"

namespace framework {

// What data says about one feature.
class FeatureConfig {
public:
    virtual ~FeatureConfig() = default;
    virtual void Describe(engine::Archive& archive) { archive("Enabled", Enabled); }

    bool Enabled = false;  // the game does without it; features that always exist do not ask
};

}  // namespace framework
