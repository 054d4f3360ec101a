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

// What a battle has brought. The player has it already when it is over; the result's screen shows it to him.
class BattleRewards : public Singleton<BattleRewards> {
public:
    struct Reward {
        std::string name, count;  // finished texts
        std::string icon;
        std::string help = {};                  // for who asks what it is
        const class Currency* money = nullptr;  // none: cards and chests
        std::int64_t amount = 0;                // of the money
    };

    // Who loses is consoled, but not when he has broken it off: else he would begin one after the other.
    void Give(const BattleDefinition& battle, GameOverState state, bool isFought = true);
    std::vector<Reward> Take() { return std::exchange(last, {}); }  // what nobody has shown yet
    bool HasChest() const { return !chest.IsEmpty(); }
    OpenedChests TakeChest() { return std::exchange(chest, {}); }  // that was opened at once, and nobody has shown yet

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
