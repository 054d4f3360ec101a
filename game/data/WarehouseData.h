#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"
#include "foundation/GameResource.h"

namespace game {

// What is no unit, beside the cards, which go by their unit's id.
enum class GameResourceTypeId { Crystals = -2, Gold = -1, Units = 0 };

class WarehouseParam {
public:
    void Describe(engine::Archive& archive);

    foundation::GameResource Resource() const { return {Id, icon, nameKey, most}; }

    std::int64_t Id = 0;
    engine::Asset<engine::Sprite> icon;
    std::string nameKey;
    // That anybody can ask for at once: the cards of the highest upgrade. The clans' service reads it, too.
    double most = 0;
};

// What the members of a clan can share.
class WarehouseData : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    std::vector<WarehouseParam> GameResources;
};

}  // namespace game
