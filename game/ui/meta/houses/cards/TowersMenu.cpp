#include "game/ui/meta/houses/cards/TowersMenu.h"

#include <algorithm>

#include "game/common/GameMessages.h"
#include "game/data/MainGameData.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/ui/meta/houses/cards/HouseMenuInfo.h"

namespace game {

void TowersMenu::SelectUnit(int idUnit) {
    const ModelSpawnMapObject* tower = MainGameData::Get().FindUnitOrBuildingModelById(idUnit);
    if (tower && tower->categorySpawnObject == CategorySpawnObject::Towers)
        Publish(SelectCardMsg(tower, false));
}

void TowersMenu::InitParamItems() {
    using enum UpgradableParam;
    infoBlock->AddParamItem("TOWERS_PARAM_1", Price, "sprites/icons/tag", true);
    infoBlock->AddParamItem("TOWERS_PARAM_2", Attack, "sprites/icons/sword", true);
    infoBlock->AddParamItem("TOWERS_PARAM_3", HP, "sprites/icons/heart", true);
    infoBlock->AddParamItem("TOWERS_PARAM_4", RadiusAttack, "sprites/icons/target", true);
    infoBlock->AddParamItem("TOWERS_PARAM_5", FireTime, "sprites/icons/fast", true);
}

// Returns how much the first level of the tower's upgrade in battle adds to the value.
float TowersMenu::DeltaValueForAge(UpgradableParam key, float) const {
    const MainGameData& data = MainGameData::Get();
    for (const ModelMapObject* model : data.ReturnListByType(TypeMapObject::Upgrade)) {
        const auto& upgrade = dynamic_cast<const InfoUpgrade&>(*model);
        if (upgrade.fastUpgrade && !upgrade.upgradeParam.empty() &&
            std::ranges::any_of(upgrade.unitsUpgradeRef, [&](const ObjectNameSerialize& name) {
                return data.GetModelFromName(name) == selectUnit;
            }))
            return upgrade.upgradeParam.front().GetProperty(key).GetValueFloat();
    }
    return 0;
}

}  // namespace game
