#include "game/data/WarehouseData.h"

#include "engine/picture/Sprite.h"

namespace game {

void WarehouseParam::Describe(engine::Archive& archive) {
    archive("id", Id)("icon", icon)("nameKey", nameKey)("most", most);
}

void WarehouseData::Describe(engine::Archive& archive) { archive("gameResources", GameResources); }

}  // namespace game
