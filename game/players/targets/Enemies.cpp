#include "game/players/targets/Enemies.h"

#include <algorithm>

#include "game/battle/BattleManager.h"
#include "game/battle/Member.h"
#include "game/players/PlayerController.h"
#include "game/units/MapObject.h"

namespace game {

std::vector<PlayerController*> Enemies::Controllers(bool countNeutrals) {
    std::vector<PlayerController*> controllers;
    for (const Member* enemy : BattleManager::GetEnemyPlayers(*BattleManager::ThisPlayer(), countNeutrals))
        if (enemy->PlayerController)
            controllers.push_back(enemy->PlayerController.Get());
    return controllers;
}

MapObject* Enemies::CastleFor(const PlayerController& attacker) {
    for (const Member* enemy : BattleManager::GetEnemyPlayers(*attacker.Member, true))
        if (MapObject* castle = enemy->PlayerController ? enemy->PlayerController->FirstCastle() : nullptr;
            castle && castle->CanBeAttacked())
            return castle;
    return nullptr;
}

int Enemies::Count(std::initializer_list<std::string_view> kinds) {
    int count = 0;
    for (const PlayerController* enemy : Controllers())
        for (const std::string_view kind : kinds)
            count += enemy->GetCountsObject(kind);
    return count;
}

void EnemyCastles::Find() {
    for (const PlayerController* enemy : Enemies::Controllers())
        if (const NameAndMapObject* list = enemy->FindListObjectsByName("Castle"))
            castles.insert(castles.end(), list->MapObjects.begin(), list->MapObjects.end());
}

bool EnemyCastles::AnyStands() const {
    return std::ranges::any_of(
        castles, [](const auto& castle) { return castle && (castle->Health.Hp > 0 || !castle->Initialized()); });
}

}  // namespace game
