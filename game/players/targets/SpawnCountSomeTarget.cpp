#include "game/players/targets/SpawnCountSomeTarget.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/data/MainGameData.h"
#include "game/players/PlayerController.h"

namespace game {

void SpawnCountSomeTarget::InitTarget(const MapController&, const Params& param) {
    idSpawn = static_cast<int>(WholeParam(param, 1));
    count = WholeParam(param, 2);
    const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(idSpawn);
    if (!model)
        throw engine::Error("the goal \"" + param.front() + "\" names the object " + param[1] +
                            ", which does not exist");
    nameTarget = engine::TextTable::Get().Find(model->GetType() == TypeMapObject::Unit ? "TARGET_SPAWN_SOME"
                                                                                       : "TARGET_BUILD_SOME") +
                 " " + model->GetGenitiveNameFromLocale();
}

std::int64_t SpawnCountSomeTarget::Present() const {
    return BattleManager::ThisPlayerController()->GetCountsObjectById(idSpawn);
}

bool SpawnCountSomeTarget::CheckConfirmTarget(const MapController&, const Params&) {
    ShowName();
    return Present() >= count;
}

std::string SpawnCountSomeTarget::UpdateCount() const {
    return count < 2 ? "" : " " + std::to_string(std::min(count, Present())) + "/" + std::to_string(count);
}

}  // namespace game
