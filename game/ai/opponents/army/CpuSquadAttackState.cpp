/*
 * Divides the squads between defence and attack, then judges the result. Act works on a copy of
 * the squad list: GuardHome takes the defenders off its end, and Send orders the rest against an
 * object from FindTarget. After four seconds, the squad counts decide whether the attack was
 * beaten, which sets IsRetreated through the return value, or whether IsEndAttack is set.
 */
#include "game/ai/opponents/army/CpuSquadAttackState.h"

#include <algorithm>
#include <vector>

#include "engine/core/Waits.h"
#include "engine/data/Log.h"
#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/common/RandomExtension.h"
#include "game/players/PlayerControllerAI.h"
#include "game/units/MapObject.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/Squad.h"

namespace game {

engine::Task<bool> CpuSquadAttackState::Act() {
    constexpr float untilJudged = 4;
    constexpr int largest = 8;
    std::vector<std::shared_ptr<Squad>> wave = Player().Squads();
    if (!GuardHome(wave)) {
        Root().IsEndAttack = true;
        engine::Log(engine::LogLevel::Info, "end squad attack");
        // False keeps the task running, so the defence is looked at again on the next update.
        co_return false;
    }
    const int before = Player().CountSquads();
    if (Send(wave))
        Root().CountSpawnSquad = std::min(Root().CountSpawnSquad + 1, largest);
    co_await engine::Seconds(untilJudged);

    int enemySquads = 0;
    for (const Member* enemy : BattleManager::GetEnemyPlayers(*Player().Member, true))
        enemySquads += enemy->PlayerController ? enemy->PlayerController->CountSquads() : 0;
    // A defeat needs heavy losses and a stronger enemy: from 5 squads down to 2 against 6 gives 4
    // < 5 and 5 < 6. Against 5 enemy squads, the same losses are no defeat.
    const bool isBeaten = 2 * Player().CountSquads() < before && before < enemySquads;
    if (!isBeaten)
        Root().IsEndAttack = true;
    co_return isBeaten;
}

// Sends one squad against each enemy squad near the castle. The newest squads go, because they are usually still at
// home. If there are many enemies, all squads defend the castle.
bool CpuSquadAttackState::GuardHome(std::vector<std::shared_ptr<Squad>>& wave) const {
    constexpr float aroundCastle = 40;
    const std::vector<FightUnit*> intruders = Root().FindEnemiesNearCastle(aroundCastle);
    if (intruders.empty())
        return true;
    // Two intruders against four squads give 4 >= 4, so all four defend; against five squads, only
    // the last two do. An empty wave ends in false, too.
    const bool isBesieged = 2 * intruders.size() >= wave.size();
    for (std::size_t guards = isBesieged ? wave.size() : intruders.size(); guards > 0; --guards) {
        // A squad that is already attacked gets no new order, but still counts as a guard and
        // leaves the wave.
        if (!wave.back()->IsAttacked())
            wave.back()->AttackAllUnitsTo(*intruders[guards % intruders.size()], false);
        wave.pop_back();
    }
    return !wave.empty();
}

bool CpuSquadAttackState::Send(const std::vector<std::shared_ptr<Squad>>& wave) const {
    MapObject* target = std::ssize(Player().Fighters()) >= Root().SquadsForWave() ? FindTarget() : nullptr;
    if (!target)
        return false;
    for (const auto& squad : wave)
        squad->AttackAllUnitsTo(*target, true);
    return true;
}

// Draws a kind first and then one of its objects, so a single object of one kind is as likely as
// ten of another together. Kinds without an attackable object are left out, which keeps the final
// list from being empty.
MapObject* CpuSquadAttackState::FindTarget() const {
    std::vector<const NameAndMapObject*> kinds;
    for (const Member* enemy : BattleManager::GetEnemyPlayers(*Player().Member, true))
        if (enemy->PlayerController)
            for (const NameAndMapObject& kind : enemy->PlayerController->SpawnObjects())
                if (std::ranges::any_of(kind.MapObjects, &MapObject::CanBeAttacked))
                    kinds.push_back(&kind);
    const NameAndMapObject* kind = AnyOf(kinds);
    if (!kind)
        return nullptr;
    std::vector<MapObject*> targets = kind->MapObjects;
    std::erase_if(targets, [](const MapObject* object) { return !object->CanBeAttacked(); });
    return AnyOf(targets);
}

}  // namespace game
