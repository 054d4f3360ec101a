#include "game/map/HouseHitPoints.h"

#include "game/data/MainGameData.h"
#include "game/units/HpMapObject.h"
#include "game/units/MapObject.h"
#include "game/units/UpgradeWorker.h"

namespace game {

void TakeHitPointsFromCastle(MapObject& object, const UpgradeWorker& upgradeWorker, UpgradableParam name) {
    for (const auto& model : MainGameData::Get().unitsModel())
        if (const auto* castle = dynamic_cast<const ModelSpawnMapObject*>(model.get());
            castle && castle->categorySpawnObject == CategorySpawnObject::Castle) {
            const float hp = upgradeWorker.GetPropertyDataByName(castle->idObject, name).GetValueFloat();
            object.SetHp(hp, false, false);
            object.Health.MaxHp = hp;
            if (object.hpMapObject)
                object.hpMapObject->CreateDividers(hp);
            return;
        }
}

}  // namespace game
