#include "game/units/touch/UnitSelectController.h"

#include <algorithm>
#include <vector>

#include "engine/map/Camera.h"
#include "engine/objects/Object.h"
#include "engine/touch/Input.h"
#include "game/battle/BattleManager.h"
#include "game/common/Vector2Extension.h"
#include "game/map/MapController.h"
#include "game/players/PlayerController.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/touch/MapObjectTouch.h"

namespace game {

void UnitSelectController::Describe(engine::Archive& archive) { archive("radius", radius); }

void UnitSelectController::OnStart() {
    // onClickMap is raised before a tap places the player's card, OnClickMap after that.
    MapController::Get()->onClickMap.Connect(this, [this](bool) {
        const PlayerController* player = BattleManager::ThisPlayerController();
        isPlacing = player && player->Orders.CurrSpawnUnit;
    });
    MapController::Get()->OnClickMap.Connect(this, &UnitSelectController::OnMapTap);
}

void UnitSelectController::OnMapTap() {
    const PlayerController* player = BattleManager::ThisPlayerController();
    const engine::Camera* camera = engine::Camera::Main();
    if (!player || !camera || player->Selection.CountSelectedUnit() > 0 || isPlacing)
        return;
    const engine::Vec2 place = camera->ToWorld(engine::Input::Get().Pointer());
    std::vector<MapObject*> near;
    player->Grid().Collect(place, radius, near);
    std::erase_if(near, [](const MapObject* object) { return !dynamic_cast<const FightUnit*>(object); });
    const auto nearest = std::ranges::min_element(
        near, {}, [place](const MapObject* unit) { return SquaredDistance(place, unit->Position()); });
    if (nearest != near.end())
        if (auto* touch = (*nearest)->Owner()->Get<MapObjectTouch>()) {
            touch->Press();
            touch->Release();  // the finger has already been lifted
        }
}

}  // namespace game
