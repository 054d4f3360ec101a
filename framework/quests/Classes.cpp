#include "framework/quests/Classes.h"

#include "framework/core/features/FeatureKinds.h"
#include "framework/quests/BattlePassFeature.h"

namespace framework {

void RegisterQuests() {
    FeatureKinds::Get().Add<BattlePassFeature, BattlePassFeatureConfig>(FeatureDependencyType::BattlePass);
}

}  // namespace framework
