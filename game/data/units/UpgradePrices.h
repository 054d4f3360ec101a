#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "game/data/units/UpgradeLevel.h"

namespace game {

// What the steps of many upgrades cost: content/records/prices/.
class UpgradePrices : public engine::Record {
public:
    void Describe(engine::Archive& archive) override { archive("steps", steps); }

    std::vector<UpgradeLevel> steps;
};

}  // namespace game
