#pragma once

#include <string>
#include <vector>

#include "game/common/Singleton.h"
#include "game/flow/BattleManager.h"

namespace game {

// What a battle has brought. The player has it already when it is over; the menu shows it to him.
class BattleRewards : public Singleton<BattleRewards> {
public:
    struct Reward {
        std::string name, count;  // finished texts
        std::string icon;
    };

    void Give(const BattleSettings& battle, GameOverState state);
    std::vector<Reward> Take() { return std::exchange(last, {}); }  // what nobody has shown yet

private:
    void Add(class Currency& money, std::int64_t amount, const char* name, const char* icon);
    void AddChest(const BattleSettings& battle);

    std::vector<Reward> last;
};

}  // namespace game
