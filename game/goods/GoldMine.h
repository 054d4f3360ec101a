#pragma once

#include <cstdint>

#include "game/goods/Purchase.h"

namespace game {
class CraftGold;
class OfflineGold;

// Digs for the player, also while the game is closed: what it holds follows from the time when it was last emptied.
class GoldMine {
public:
    GoldMine();

    int Level() const;  // the first is 0
    const CraftGold& CurrentCraft() const;
    const CraftGold* TryGetNextCraft() const;  // none at the last level

    double GoldPerSecond() const;
    std::int64_t CurrentGold() const;
    bool IsFull() const;
    bool IsFullUpgraded() const { return !TryGetNextCraft(); }
    void Collect(int times);   // 2: what it holds counts double
    void FillMineGold();       // to the brim
    Purchase Upgrade() const;  // keeps what it holds; nothing to sell at the last level

private:
    static void Hold(std::int64_t gold);  // from now on

    const OfflineGold& rules;
};

}  // namespace game
