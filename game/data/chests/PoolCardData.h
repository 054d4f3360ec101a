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

// The cards that chests can give at this moment, and how rare each one is.
class PoolCardData {
public:
    // Those of the battle pass are in it once the player has had one of them; `isView`: all of them.
    PoolCardData(bool isShopPool, bool isView);

    const std::vector<Card>& GetArrayPoolByRare(RareTypeUnits rare) const;
    bool IsUnitPresentInArray(std::int64_t idUnit, RareTypeUnits rare) const;
    bool GetRareUnit(std::int64_t idUnit, RareTypeUnits& rare) const;  // false, and common: it is in no chest
    void RemoveIgnoreRares(std::int64_t level, std::vector<RareTypeUnits>& rares) const;  // what gives nothing yet

    static engine::Color GetColorByRare(RareTypeUnits rare);
    // Writes how rare a unit is, and colours the picture behind the text.
    void SetTextRareName(engine::Text& text, std::int64_t idUnit) const;

private:
    PoolCards pool;
};

}  // namespace game
