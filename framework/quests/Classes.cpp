#include "framework/quests/Classes.h"

#include "framework/core/features/FeatureKinds.h"
#include "framework/quests/QuestsFeature.h"

namespace framework {

void RegisterQuests() {
    FeatureKinds::Get()
        .Add<QuestsFeature, QuestsFeatureConfig>(FeatureDependencyType::Quests)
        .AddConfig<FeatureConfig>(FeatureDependencyType::Leagues);
}

}  // namespace framework
