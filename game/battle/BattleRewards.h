#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "game/battle/BattleManager.h"
#include "game/common/Singleton.h"
#include "game/goods/OfferRewards.h"
#include "game/goods/Reward.h"

namespace game {
class BattleDefinition;

class BattleRewards : public Singleton<BattleRewards> {
public:
    struct Reward {
        std::string name, count;
        std::string icon;
        std::string help = {};
        const class Currency* money = nullptr;  // null for cards, chests and pass points
        std::int64_t amount = 0;
    };

    // Outside the campaign, players also get some gold for battles that they don't win, but not if they leave them.
    // Duels bring nothing.
    void Give(const BattleDefinition& battle, GameOverState state, bool isFought = true);
    std::vector<Reward> Take() { return std::exchange(last, {}); }
    bool HasChest() const { return !chest.IsEmpty(); }
    OpenedChests TakeChest() { return std::exchange(chest, {}); }

private:
    void Add(class Currency& money, std::int64_t amount, const char* name, const char* icon);
    void AddPassPoints(int points);
    void Show(const game::Reward& reward);
    void AddChest(const BattleDefinition& battle);
    void OpenChest(const BattleDefinition& battle);

    std::vector<Reward> last;
    OpenedChests chest;
};

}  // namespace game
