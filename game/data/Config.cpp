#include "game/data/Config.h"

#include "engine/base/Archive.h"

namespace game {

void Config::Describe(engine::Archive& archive) {
    archive("product", Product)("version", Version)("data", Data)("collections", Collections);
}

const RewardChest* Config::FindChest(std::int64_t id) const {
    for (const RewardChest& chest : Collections.RewardChests)
        if (chest.Id == id)
            return &chest;
    return nullptr;
}

}  // namespace game
