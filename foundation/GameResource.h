#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {
struct Sprite;
}

namespace foundation {

// Something of the game that the members of a clan can share.
struct GameResource {
    std::int64_t id = 0;
    std::shared_ptr<const engine::Sprite> icon;
    std::string nameKey;
    double most = 0;  // that anybody can ask for at once
};

// What a resource is made from, in words or in pictures.
struct ResourceDependInfo {
    std::string text;
    std::vector<std::shared_ptr<const engine::Sprite>> sprites;

    bool HasText() const { return !text.empty(); }
    bool HasSprites() const { return !sprites.empty(); }
};

}  // namespace foundation
