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

// Gives the player the rewards of a battle as soon as it is over, and remembers them for the result's screen.
class BattleRewards : public Singleton<BattleRewards> {
public:
    struct Reward {
        std::string name, count;  // texts as they are shown
        std::string icon;
        std::string help = {};                  // explains the reward
        const class Currency* money = nullptr;  // null for cards and chests
        std::int64_t amount = 0;                // how much of `money`
    };

    // Outside the campaign, a battle that wasn't won still brings some gold, but only if it was fought to its end:
    // otherwise players could begin and leave one battle after the other.
    void Give(const BattleDefinition& battle, GameOverState state, bool isFought = true);
    std::vector<Reward> Take() { return std::exchange(last, {}); }  // the rewards that no screen has shown yet
    bool HasChest() const { return !chest.IsEmpty(); }
    // The chest that was opened at once, if no screen has shown it yet.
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
