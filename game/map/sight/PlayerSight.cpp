#include "game/map/sight/PlayerSight.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/players/PlayerController.h"
#include "game/units/MapObject.h"

namespace game {

void PlayerSight::Describe(engine::Archive& archive) {
    SightGrid::Describe(archive);
    archive("isLocal", isLocal);
}

constexpr float homeland = 20;

void PlayerSight::LookAround() {
    widest.assign(Cells().size(), 0);
    for (const auto& member : BattleManager::Players()) {
        const PlayerController* player = member->PlayerController.Get();
        if (player && player->IsLocal() == isLocal) {
            SeeHome(*player);
            SeeAll(*player);
        } else if (player && isLocal) {
            if (BattleManager::IsTutorial())
                SeeHome(*player);
            SeeAttacked(*player);
        }
    }
}

// Players know the land around their castle, and the mines there, from the beginning. In the tutorial, they also know
// the land around the enemy's castle, because they learn to attack it by a tap.
void PlayerSight::SeeHome(const PlayerController& player) {
    const MapObject* castle = player.FirstCastle();
    if (castle && homes.insert(player.PlayerId()).second)
        See(castle->Position(), homeland);
}

void PlayerSight::SeeAll(const PlayerController& player) {
    for (const NameAndMapObject& kind : player.SpawnObjects())
        for (const MapObject* object : kind.MapObjects)
            if (object->ViewRadius() > 0)
                SeeOnce(object->Position(), object->ViewRadius());
}

void PlayerSight::SeeAttacked(const PlayerController& enemy) {
    const auto scale = static_cast<float>(P::Get().config->Data.AttackedUnitVisionRadius);
    const auto isFriend = [](const engine::Ref<MapObject>& attacker) { return attacker && attacker->IsFriendly(); };
    for (const NameAndMapObject& kind : enemy.SpawnObjects())
        for (const MapObject* object : kind.MapObjects)
            if (std::ranges::any_of(object->Attackers.AttackedUnits().All(), isFriend))
                SeeOnce(object->Position(), object->ViewRadius() * scale);
}

void PlayerSight::SeeOnce(engine::Vec2 center, float radius) {
    const engine::Vec2 place = center - engine::Vec2(Owner()->Position());
    const auto column = static_cast<int>(place.x / size.x * static_cast<float>(columns));
    const auto row = static_cast<int>(place.y / size.y * static_cast<float>(rows));
    if (column >= 0 && row >= 0 && column < columns && row < rows) {
        float& seen = widest[static_cast<std::size_t>(row) * columns + column];
        if (radius <= seen)
            return;
        seen = radius;
    }
    See(center, radius);
}

}  // namespace game
