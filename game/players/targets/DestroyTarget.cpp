#include "game/players/targets/DestroyTarget.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/translations/TextTable.h"
#include "game/data/MainGameData.h"
#include "game/players/PlayerController.h"
#include "game/players/targets/Enemies.h"

namespace game {

void DestroyTarget::InitTarget(const MapController&, const Params& param) {
    idObject = static_cast<int>(WholeParam(param, 1));
    const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(idObject);
    if (!model)
        throw engine::Error("the goal \"" + param.front() + "\" names the object " + param[1] +
                            ", which does not exist");
    nameForDestroy = model->GetGenitiveNameFromLocale();
}

bool DestroyTarget::IsReached() const {
    return std::ranges::none_of(Enemies::Controllers(), [&](const PlayerController* enemy) {
        return enemy->GetCountsObjectById(idObject) > 0;
    });
}

std::string DestroyTarget::NameTarget() const {
    return engine::TextTable::Get().Find("DESTROY") + " " + nameForDestroy;
}

}  // namespace game
