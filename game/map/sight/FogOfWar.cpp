#include "game/map/sight/FogOfWar.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/map/sight/PlayerSight.h"
#include "game/players/PlayerController.h"
#include "game/units/MapObject.h"
#include "game/units/moves/IMovable.h"

namespace game {

namespace {

constexpr std::string_view shown = "Units", hidden = "Unseen";  // layers; cameras don't draw `hidden`

}  // namespace

void FogOfWar::Describe(engine::Archive& archive) { archive("playerSight", playerSight)("cpuSight", cpuSight); }

void FogOfWar::Fit(engine::Vec2 sizeMap) {
    for (const engine::Ref<PlayerSight>& sight : {playerSight, cpuSight})
        if (sight) {
            sight->size = sizeMap;
            sight->columns = static_cast<int>(sizeMap.x);
            sight->rows = static_cast<int>(sizeMap.y);
        }
}

bool FogOfWar::InViewArea(const PlayerController& player, engine::Vec2 checkPoint) const {
    const engine::Ref<PlayerSight>& sight = player.IsLocal() ? playerSight : cpuSight;
    return !sight || sight->WasSeen(checkPoint);
}

bool FogOfWar::IsSeen(const MapObject& object) const {
    if (!playerSight || object.IsLocal())
        return true;
    const engine::SightGrid::Cell cell = playerSight->At(object.Position());
    return cell == engine::SightGrid::Cell::InSight ||
           (cell == engine::SightGrid::Cell::Seen && !dynamic_cast<const IMovable*>(&object));
}

void FogOfWar::OnLateUpdate() {
    if (playerSight && std::exchange(seenVersion, playerSight->Version()) != seenVersion)
        HideUnseen();
}

void FogOfWar::HideUnseen() const {
    for (const auto& member : BattleManager::Players())
        if (const PlayerController* player = member->PlayerController.Get(); player && !player->IsLocal())
            for (const NameAndMapObject& kind : player->SpawnObjects())
                for (const MapObject* object : kind.MapObjects)
                    if (const std::string_view layer = IsSeen(*object) ? shown : hidden;
                        object->Owner()->Layer() != layer)
                        object->Owner()->SetLayer(layer, true);
}

}  // namespace game
