#pragma once

#include "game/data/ModelSpawnMapObject.h"
#include "game/ui/meta/houses/UpgradeHouseMenuImpl.h"

namespace game {

class TowersMenu : public UpgradeHouseMenuImpl {
public:
    TowersMenu() : UpgradeHouseMenuImpl(CategorySpawnObject::Towers) {}

protected:
    void InitParamItems() override;
    float DeltaValueForAge(UpgradableParam key, float value) const override;
};

}  // namespace game
