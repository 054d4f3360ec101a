#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/data/units/ModelMapObject.h"
#include "game/data/units/ObjectNameSerialize.h"
#include "game/data/units/UpgradePrices.h"

namespace game {

class InfoUpgrade : public ModelMapObject {
public:
    void Describe(engine::Archive& archive) override;
    TypeMapObject GetType() const override { return TypeMapObject::Upgrade; }

    std::string descUpgradeText;
    float coolDown = 0;                   // seconds until its card can be used again in a battle
    bool isUpgradeByOneProperty = false;  // each property is upgraded on its own
    bool fastUpgrade = false;             // bought during a battle, and lost after it
    bool upgradeInMenu = true;
    std::int64_t startPrice = 0, addPrice = 0;
    std::vector<ObjectNameSerialize> unitsUpgradeRef;
    engine::Asset<UpgradePrices> prices;  // prices shared with other upgrades; null: upgradeParam contains the prices
    // The levels, beginning with level 1. In files, a level only lists the values that differ from the level before. If
    // `prices` has more levels, the last one is repeated.
    std::vector<UpgradeLevel> upgradeParam;
};

}  // namespace game
