#pragma once

#include <cstdint>
#include <vector>

#include "game/data/units/PropertyData.h"

namespace game {

class UpgradeLevel {
public:
    void Describe(engine::Archive& archive);

    PropertyData GetProperty(UpgradableParam name) const;  // 0 if this level doesn't change it

    std::int64_t priceUpgrade = 0;      // gold; battle gold for upgrades that are bought during a battle
    std::int64_t priceUpgradeCard = 0;  // price in cards of the unit
    std::vector<PropertyData> upgradeProperties;
};

}  // namespace game
