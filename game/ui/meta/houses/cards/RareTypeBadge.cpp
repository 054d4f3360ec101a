#include "game/ui/meta/houses/cards/RareTypeBadge.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "game/common/P.h"
#include "game/data/chests/PoolCardData.h"
#include "game/data/units/ModelSpawnMapObject.h"
#include "game/units/UpgradeWorker.h"

namespace game {

void RareTypeBadge::Describe(engine::Archive& archive) {
    archive.Needs("Title", rareTypeText).Finds("Age", age).Finds("Age/Icon", ageIcon);
}

void RareTypeBadge::SetRare(const ModelSpawnMapObject& unitModel) {
    PoolCardData(false, true).SetTextRareName(*rareTypeText, unitModel.idObject);
    if (!age)
        return;
    age->SetActive(unitModel.categorySpawnObject != CategorySpawnObject::Towers);
    const int opensIt = P::Get().MenuUpgradeWorker->NeedLevelToOpenUnit(unitModel);
    ageIcon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>("sprites/kit/age_" + std::to_string(opensIt));
}

}  // namespace game
