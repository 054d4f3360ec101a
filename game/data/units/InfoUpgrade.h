#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/data/units/ModelMapObject.h"
#include "game/data/units/ObjectNameSerialize.h"
#include "game/data/units/UpgradePrices.h"

namespace game {

// What makes units and buildings better, step by step.
class InfoUpgrade : public ModelMapObject {
public:
    void Describe(engine::Archive& archive) override;
    TypeMapObject GetType() const override { return TypeMapObject::Upgrade; }

    std::string descUpgradeText;
    float coolDown = 0;                   // seconds until its card in a battle can be used again
    bool isUpgradeByOneProperty = false;  // each property has a level of its own
    bool fastUpgrade = false;             // bought in a battle, for that battle
    bool upgradeInMenu = true;
    std::int64_t startPrice = 0, addPrice = 0;
    std::vector<ObjectNameSerialize> unitsUpgradeRef;  // whom it makes better
    engine::Asset<UpgradePrices> prices;               // shared with others; none: its steps tell their own
    // From level 1 on. In files a step repeats the one before, but for what it says, and the last one as long as there
    // are prices.
    std::vector<UpgradeLevel> upgradeParam;
};

}  // namespace game
