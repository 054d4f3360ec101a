#include "game/players/targets/DestroyAllEnemiesTarget.h"

#include "engine/translations/TextTable.h"
#include "game/players/targets/Enemies.h"

namespace game {

bool DestroyAllEnemiesTarget::CheckConfirmTarget(const MapController&, const Params&) {
    if (waitTime > 0)
        --waitTime;
    return IsReached();
}

bool DestroyAllEnemiesTarget::IsEmptyEnemy() const {
    return Enemies::Count({"FightUnit", "DistanceFightUnit", "ProtectBuild", "Warehouse"}) == 0;
}

std::string DestroyAllEnemiesTarget::NameTarget() const {
    return engine::TextTable::Get().Find("TARGET_DESTROY_ALL_SQUAD");
}

}  // namespace game
