#pragma once

#include <string>

#include "engine/base/Archive.h"

namespace framework {

// A player's id at particular services, and the key with which he proves that it is his.
struct PlayerKey {
    void Describe(engine::Archive& archive) { archive("id", id)("key", key); }
    bool operator==(const PlayerKey&) const = default;

    std::string id, key;
};

}  // namespace framework
