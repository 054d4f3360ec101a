#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {
struct Sprite;
}

namespace foundation {

struct GameResource {
    std::int64_t id = 0;
    std::shared_ptr<const engine::Sprite> icon;
    std::string nameKey;
    double most = 0;  // the largest amount in one request to clan mates
};

struct ResourceDependInfo {
    std::string text;
    std::vector<std::shared_ptr<const engine::Sprite>> sprites;

    bool HasText() const { return !text.empty(); }
    bool HasSprites() const { return !sprites.empty(); }
};

}  // namespace foundation
