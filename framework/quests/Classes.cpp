#include "framework/quests/Classes.h"

#include "framework/core/features/FeatureKinds.h"
#include "framework/quests/BattlePassFeature.h"
#include "framework/quests/QuestsFeature.h"

namespace framework {

void RegisterQuests() {
    FeatureKinds::Get()
        .Add<BattlePassFeature, BattlePassFeatureConfig>(FeatureDependencyType::BattlePass)
        .Add<QuestsFeature>(FeatureDependencyType::Quests);
}

}  // namespace framework
