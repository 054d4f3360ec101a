#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Numbers.h"
#include "game/data/chests/ChestRecords.h"

namespace engine {
class Text;
}

namespace game {

enum class RareTypeUnits { Common, Epic, Legendary };

// The cards that chests can contain now, and the rarity of each.
class PoolCardData {
public:
    // Cards of the battle pass are included once the player has had one of them, or always if `isView` is true.
    PoolCardData(bool isShopPool, bool isView);

    const std::vector<Card>& GetArrayPoolByRare(RareTypeUnits rare) const;
    bool IsUnitPresentInArray(std::int64_t idUnit, RareTypeUnits rare) const;
    // Returns false and sets Common if no chest contains the unit.
    bool GetRareUnit(std::int64_t idUnit, RareTypeUnits& rare) const;
    // Removes rarities without a card for this level.
    void RemoveIgnoreRares(std::int64_t level, std::vector<RareTypeUnits>& rares) const;

    static engine::Color GetColorByRare(RareTypeUnits rare);
    // Shows the unit's rarity as text and colours the picture behind it.
    void SetTextRareName(engine::Text& text, std::int64_t idUnit) const;

private:
    PoolCards pool;
};

}  // namespace game
