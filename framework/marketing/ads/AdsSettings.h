#pragma once

#include <string>

#include "engine/base/Archive.h"

namespace framework {

// The key that identifies the game to one advertising network; other networks have theirs in their own sections of the
// data. The shipped key is a placeholder.
class AdsSettings {
public:
    void Describe(engine::Archive& archive) { archive("applovinSdkKey", applovinSdkKey); }

    std::string applovinSdkKey;
};

}  // namespace framework
