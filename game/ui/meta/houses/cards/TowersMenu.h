#pragma once

#include "game/data/units/ModelSpawnMapObject.h"
#include "game/ui/meta/houses/cards/UpgradeHouseMenuImpl.h"

namespace game {

class TowersMenu : public UpgradeHouseMenuImpl {
public:
    TowersMenu() : UpgradeHouseMenuImpl(CategorySpawnObject::Towers) {}

    void SelectUnit(int idUnit);  // opens its page; nothing for an unknown one

protected:
    void InitParamItems() override;
    float DeltaValueForAge(UpgradableParam key, float value) const override;
};

}  // namespace game
