#pragma once

#include <optional>
#include <string>

#include "engine/base/Archive.h"

namespace framework {

// Identifies a battle pass. The id alone isn't enough, because other services may use the same id for another pass.
struct PassName {
    void Describe(engine::Archive& archive) { archive("id", id)("services", services); }
    bool operator==(const PassName& other) const = default;

    int id = -1;
    // The mark of the services that published the pass; no value: it is shipped with the game.
    std::optional<std::string> services;
};

}  // namespace framework
