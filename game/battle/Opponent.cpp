#include "game/battle/Opponent.h"

#include <vector>

#include "game/battle/BattleManager.h"

namespace game {

const Member* OpponentOf(const Member* member) {
    const std::vector<Member*> enemies =
        member ? BattleManager::GetEnemyPlayers(*member, false) : std::vector<Member*>();
    return enemies.empty() ? nullptr : enemies.front();
}

}  // namespace game
