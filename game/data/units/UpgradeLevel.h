#pragma once

#include <cstdint>
#include <vector>

#include "game/data/units/PropertyData.h"

namespace game {

// One step of an upgrade: what it costs, and what it adds.
class UpgradeLevel {
public:
    void Describe(engine::Archive& archive);

    PropertyData GetProperty(UpgradableParam name) const;  // 0 when the step does not touch it

    std::int64_t priceUpgrade = 0;      // gold
    std::int64_t priceUpgradeCard = 0;  // cards of the unit
    std::vector<PropertyData> upgradeProperties;
};

}  // namespace game
