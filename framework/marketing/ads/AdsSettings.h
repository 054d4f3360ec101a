#pragma once

#include <string>

#include "engine/base/Archive.h"

namespace framework {

// Keys that identify the game to advertising networks, unless they are in the networks' own sections of the data. The
// shipped keys are placeholders.
class AdsSettings {
public:
    void Describe(engine::Archive& archive) { archive("applovinSdkKey", applovinSdkKey); }

    std::string applovinSdkKey;
};

}  // namespace framework
