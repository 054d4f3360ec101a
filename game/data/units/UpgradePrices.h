#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "game/data/units/UpgradeLevel.h"

namespace game {

// A price list that several upgrades share, from content/records/prices/.
class UpgradePrices : public engine::Record {
public:
    void Describe(engine::Archive& archive) override { archive("steps", steps); }

    std::vector<UpgradeLevel> steps;
};

}  // namespace game
