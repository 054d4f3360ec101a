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

class PoolCardData {
public:
    // isView: also includes cards of the battle pass that the player has never had.
    PoolCardData(bool isShopPool, bool isView);

    const std::vector<Card>& GetArrayPoolByRare(RareTypeUnits rare) const;
    bool IsUnitPresentInArray(std::int64_t idUnit, RareTypeUnits rare) const;
    // Returns false and sets Common if the unit isn't among these cards.
    bool GetRareUnit(std::int64_t idUnit, RareTypeUnits& rare) const;
    void RemoveIgnoreRares(std::int64_t level, std::vector<RareTypeUnits>& rares) const;

    static engine::Color GetColorByRare(RareTypeUnits rare);
    void SetTextRareName(engine::Text& text, std::int64_t idUnit) const;

private:
    PoolCards pool;
};

}  // namespace game
