#pragma once

#include <string>

#include "engine/base/Archive.h"

namespace framework {

// Keys of networks that aren't in the networks' own sections. The shipped ones are placeholders.
class AdsSettings {
public:
    void Describe(engine::Archive& archive) { archive("applovinSdkKey", applovinSdkKey); }

    std::string applovinSdkKey;
};

}  // namespace framework
