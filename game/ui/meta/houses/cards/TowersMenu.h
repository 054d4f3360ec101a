#pragma once

#include "game/data/units/ModelSpawnMapObject.h"
#include "game/ui/meta/houses/cards/UpgradeHouseMenuImpl.h"

namespace game {

class TowersMenu : public UpgradeHouseMenuImpl {
public:
    TowersMenu() : UpgradeHouseMenuImpl(CategorySpawnObject::Towers) {}

    void SelectUnit(int idUnit);

protected:
    void InitParamItems() override;
    float DeltaValueForAge(UpgradableParam key, float value) const override;
};

}  // namespace game
