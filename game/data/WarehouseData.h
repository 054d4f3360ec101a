#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"
#include "foundation/GameResource.h"

namespace game {

// Crystals and Gold are the ids of these resources. Cards have the id of their unit; nothing uses Units.
enum class GameResourceTypeId { Crystals = -2, Gold = -1, Units = 0 };

class WarehouseParam {
public:
    void Describe(engine::Archive& archive);

    foundation::GameResource Resource() const { return {Id, icon, nameKey, most}; }

    std::int64_t Id = 0;
    engine::Asset<engine::Sprite> icon;
    std::string nameKey;
    // The most that a player can ask his clan for in one request; for cards, as many as the highest upgrade costs. The
    // clans' service reads this value, too.
    double most = 0;
};

class WarehouseData : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    std::vector<WarehouseParam> GameResources;
};

}  // namespace game
