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

// The season's pass: which one runs, and what it gives. A game without passes has none.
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

void Begin();                         // one after the other, so that there is always one, also while the game runs
void OpenNext();                      // the season that begins next has its pass paid
bool AddPoints(std::int64_t points);  // between two seasons they wait for the next one; false: there are no passes
framework::BattlePassInstance* Running();
std::vector<Reward> RewardsOf(const framework::BattlePassRewardInfo& info);  // none for an unknown type
const ModelSpawnMapObject* CardOf(int rewardType, int unitId);               // none: it gives no cards

const framework::ZELKShopItem* ProductOf(int passId);  // none: it cannot be bought
void Buy(int passId, foundation::Block<> onSuccess, foundation::FailBlock onFail);

}  // namespace game::SeasonPass
