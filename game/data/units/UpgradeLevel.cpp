/*
 * Describes one level of an upgrade and looks up its properties.
 */
#include "game/data/units/UpgradeLevel.h"

namespace game {

void UpgradeLevel::Describe(engine::Archive& archive) {
    archive("priceUpgrade", priceUpgrade)("priceUpgradeCard", priceUpgradeCard);
    DescribeProperties(archive, "upgradeProperties", upgradeProperties);
}

PropertyData UpgradeLevel::GetProperty(UpgradableParam name) const {
    const PropertyData* property = FindProperty(upgradeProperties, name);
    // A default PropertyData holds the text "0", so a missing property reads as 0.
    return property ? *property : PropertyData();
}

}  // namespace game
