#include "game/players/targets/DestroyAllSquadForTimeTarget.h"

#include "game/players/targets/Enemies.h"

namespace game {

bool DestroyAllSquadForTimeTarget::IsEmptyEnemy() const {
    return Enemies::Count({"FightUnit", "DistanceFightUnit"}) == 0;
}

}  // namespace game
