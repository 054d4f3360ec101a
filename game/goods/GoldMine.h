#pragma once

#include <cstdint>

#include "game/goods/Purchase.h"

namespace game {
class CraftGold;
class OfflineGold;

// A mine that produces gold even while the game is closed.
class GoldMine {
public:
    GoldMine();

    int Level() const;  // the first level is 0
    const CraftGold& CurrentCraft() const;
    const CraftGold* TryGetNextCraft() const;

    double GoldPerSecond() const;
    std::int64_t CurrentGold() const;
    bool IsFull() const;
    bool IsFullUpgraded() const { return !TryGetNextCraft(); }
    void Collect(int times);  // gives the player the mine's gold, multiplied by `times`
    void FillMineGold();
    Purchase Upgrade() const;  // the mine keeps its gold

private:
    static void SetGold(std::int64_t gold);

    const OfflineGold& rules;
};

}  // namespace game
