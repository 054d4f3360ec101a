#pragma once

#include "game/data/units/InfoUnit.h"
#include "game/ui/meta/houses/cards/UpgradeHouseMenuImpl.h"

namespace game {

class CaserneMenu : public UpgradeHouseMenuImpl {
public:
    CaserneMenu() : UpgradeHouseMenuImpl(CategorySpawnObject::Units) {}

    void OnStart() override;

    TypeSelectedIcon squad = TypeSelectedIcon::None;  // the class that is shown first

protected:
    void InitParamItems() override;
    float PerkValue(UpgradableParam key, float value) const override;
};

}  // namespace game
