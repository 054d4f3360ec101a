#pragma once

#include <cstdint>
#include <nlohmann/json.hpp>
#include <string>

#include "engine/base/Json.h"
#include "remote/Service.h"

namespace engine {
class Archive;
}

namespace remote {

// The game's own server: the players' public profiles, their rankings and their arena.
inline constexpr Service gameServer{.name = "game", .order = engine::KeyOrder::RandTextSecret, .own = "os rev"};

struct SocialNetworkData {
    void Describe(engine::Archive& archive);

    static constexpr const char *fbNetwork = "fb", *vkNetwork = "vk";

    std::string Network, Id;  // fbNetwork or vkNetwork, and the player's id there
};

struct ServerPlayer {
    void Describe(engine::Archive& archive);

    std::string Id, Nick, Icon, Country;
    std::int64_t League = 0, RegisterDate = 0;  // RegisterDate: in Unix seconds
    double Score = 0;
    engine::Json Data;  // only games understand these data
};

}  // namespace remote
