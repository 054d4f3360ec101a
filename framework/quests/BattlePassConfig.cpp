/*
 * Ties the fields of the battle pass configuration to their names in the data. The order of
 * "stages" matters, because BattlePassInstance finds the stage of a level at index level - 1.
 */
#include "framework/quests/BattlePassConfig.h"

#include "engine/base/Archive.h"

namespace framework {

void BattlePassFeatureConfig::Describe(engine::Archive& archive) {
    FeatureConfig::Describe(archive);
    archive("paramsFileName", paramsFileName);
}

void StageConfig::Describe(engine::Archive& archive) { archive("skip_price", SkipPrice); }

void BattlePassDataConfig::Describe(engine::Archive& archive) {
    archive("id", Id)("time", TimeToEnd)("stages", StagesList);
}

void BattlePassConfig::Describe(engine::Archive& archive) {
    archive("pass_shop_items", ShopDataList)("battle_pass_list", BattlePassData)("level_points", LevelPoints);
}

}  // namespace framework
