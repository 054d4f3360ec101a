#pragma once

#include <vector>

#include "foundation/Block.h"
#include "framework/core/BattlePassReward.h"
#include "game/goods/Reward.h"

namespace framework {
class BattlePassInstance;
class ZELKShopItem;
}  // namespace framework

namespace game {
class ModelSpawnMapObject;
}

namespace game::SeasonPass {

enum class BattleRewardType {
    Gold,
    Crystal,
    WoodChest,
    SilverChest,
    GoldChest,
    RoyalChest,
    UnitRare,
    UnitEpic,
    UnitLegend
};

void Begin();     // makes sure that a battle pass is running, now and whenever the menu is open
void OpenNext();  // unlocks the paid rewards of the next season's pass in advance
// Adds points to the running pass. Between two seasons they are kept for the next pass. Returns false if the game has
// no passes.
bool AddPoints(std::int64_t points);
framework::BattlePassInstance* Running();
std::vector<Reward> RewardsOf(const framework::BattlePassRewardInfo& info);
const ModelSpawnMapObject* CardOf(int rewardType, int unitId);

const framework::ZELKShopItem* ProductOf(int passId);  // null if the pass can't be bought
void Buy(int passId, foundation::Block<> onSuccess, foundation::FailBlock onFail);

}  // namespace game::SeasonPass
