#include "game/players/targets/DestroyAllBuildingTarget.h"

#include "engine/translations/TextTable.h"
#include "game/players/targets/Enemies.h"

namespace game {

bool DestroyAllBuildingTarget::IsReached() const { return Enemies::Count({"Cave", "ProtectBuild", "Warehouse"}) == 0; }

std::string DestroyAllBuildingTarget::NameTarget() const {
    return engine::TextTable::Get().Find("TARGET_DESTROY_ALL_BUILDINGS");
}

}  // namespace game
