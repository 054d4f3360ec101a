#include "game/players/targets/SpawnCountSomeTarget.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/objects/Object.h"
#include "engine/objects/Template.h"
#include "engine/translations/TextTable.h"
#include "game/battle/BattleManager.h"
#include "game/data/MainGameData.h"
#include "game/players/PlayerController.h"
#include "game/units/MapObject.h"

namespace game {

void SpawnCountSomeTarget::InitTarget(const MapController&, const Params& param) {
    const int idSpawn = static_cast<int>(WholeParam(param, 1));
    count = WholeParam(param, 2);
    const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(idSpawn);
    if (!model)
        throw engine::Error("the goal \"" + param.front() + "\" names the object " + param[1] +
                            ", which does not exist");
    // The battle may not have loaded this template, for example if nobody has the card in his deck.
    const auto look = engine::Assets::Get().LoadNow<engine::Template>(model->spawnObjectRef);
    nameTargetSpawn = look->Root().Get<MapObject>()->KindName();
    nameTarget = engine::TextTable::Get().Find(model->GetType() == TypeMapObject::Unit ? "TARGET_SPAWN_SOME"
                                                                                       : "TARGET_BUILD_SOME") +
                 " " + model->GetGenitiveNameFromLocale();
}

std::int64_t SpawnCountSomeTarget::Present() const {
    return BattleManager::ThisPlayerController()->GetCountsObject(nameTargetSpawn);
}

bool SpawnCountSomeTarget::CheckConfirmTarget(const MapController&, const Params&) {
    ShowName();
    return Present() >= count;
}

std::string SpawnCountSomeTarget::UpdateCount() const {
    return count < 2 ? "" : " " + std::to_string(std::min(count, Present())) + "/" + std::to_string(count);
}

}  // namespace game
