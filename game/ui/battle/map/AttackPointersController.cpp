#include "game/ui/battle/map/AttackPointersController.h"

#include <algorithm>

#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "game/battle/BattleManager.h"
#include "game/common/GameMessages.h"
#include "game/units/MapObject.h"

namespace game {

void AttackPointersController::Describe(engine::Archive& archive) {
    archive("arrow", arrow)("count", count)("distanceBetweenBattles", distanceBetweenBattles);
}

void AttackPointersController::OnBattle() {
    for (int i = 0; i < count; ++i) {
        engine::Object* pointer = engine::NewObject("Pointer", Owner(), false);
        battleZones.push_back({pointer, {}});
        Publish(ShowArrowToTargetMsg(pointer, arrow, false));
    }
    Start(CheckBattles());
}

void AttackPointersController::OnUpdate() {
    for (const BattleZone& zone : battleZones)
        if (zone.attacker)
            zone.pointer->SetPosition(zone.attacker->Position());
}

engine::Task<> AttackPointersController::CheckBattles() {
    constexpr float pause = 0.25f;
    for (; BattleManager::IsRunning(); co_await engine::Seconds(pause)) {
        CheckBattleZones();
        CheckNewBattles();
        for (const BattleZone& zone : battleZones)
            zone.pointer->SetActive(static_cast<bool>(zone.attacker));
    }
    for (const BattleZone& zone : battleZones)
        zone.pointer->SetActive(false);
}

void AttackPointersController::CheckBattleZones() {
    for (BattleZone& zone : battleZones)
        zone.isOn = false;
    ForEachAttacker([this](const MapObject& attacker) {
        const auto his =
            std::ranges::find(battleZones, &attacker, [](const BattleZone& zone) { return zone.attacker.Get(); });
        if (his != battleZones.end())
            his->isOn = true;
    });
    for (BattleZone& zone : battleZones)
        if (!zone.isOn)
            zone.attacker = {};
}

void AttackPointersController::CheckNewBattles() {
    ForEachAttacker([this](MapObject& attacker) {
        const auto free = std::ranges::find_if(battleZones, [](const BattleZone& zone) { return !zone.attacker; });
        if (free != battleZones.end() && CheckDistance(attacker.Position()))
            free->attacker = &attacker;
    });
}

// Calls `call` for each enemy who attacks one of the player's objects. Enemies who are still far from their target
// don't count.
template <class Call>
void AttackPointersController::ForEachAttacker(Call call) const {
    for (const NameAndMapObject& kind : player->SpawnObjects())
        for (const MapObject* object : kind.MapObjects)
            for (const MapObjectList* list : {&object->Attackers.AttackedUnits(), &object->Attackers.AttackedTowers()})
                for (const engine::Ref<MapObject>& attacker : list->All())
                    if (attacker && engine::Distance(attacker->Position(), object->Position()) < distanceBetweenBattles)
                        call(*attacker);
}

bool AttackPointersController::CheckDistance(engine::Vec2 position) const {
    return std::ranges::none_of(battleZones, [&](const BattleZone& zone) {
        return zone.attacker && engine::Distance(zone.attacker->Position(), position) < distanceBetweenBattles;
    });
}

}  // namespace game
