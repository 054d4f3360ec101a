#pragma once

#include <optional>
#include <string>

#include "engine/base/Archive.h"

namespace framework {

// Services may publish passes of their own, whose ids are those of other passes elsewhere.
struct PassName {
    void Describe(engine::Archive& archive) { archive("id", id)("services", services); }
    bool operator==(const PassName& other) const = default;

    int id = -1;
    std::optional<std::string> services;  // their mark; none: it goes on wherever the player is
};

}  // namespace framework
