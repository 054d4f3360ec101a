/*
 * Makes the battle pass known to the framework: the feature with the configuration type that its
 * constructor takes, under its dependency type, and the classes of its views and alerts.
 */
#include "framework/quests/battlepass/view/Classes.h"

#include "engine/base/Classes.h"
#include "framework/core/features/FeatureKinds.h"
#include "framework/quests/battlepass/BattlePassFeature.h"
#include "framework/quests/battlepass/view/BattlePassAlertControllers.h"
#include "framework/quests/battlepass/view/BattlePassFragment.h"
#include "framework/quests/battlepass/view/InfoBlockController.h"
#include "framework/quests/battlepass/view/ProgressLineController.h"
#include "framework/quests/battlepass/view/SeasonTimer.h"
#include "framework/quests/battlepass/view/StageElementController.h"
#include "framework/quests/battlepass/view/StageItemController.h"
#include "framework/quests/battlepass/view/StageLevelController.h"

namespace framework {

void RegisterBattlePass() {
    FeatureKinds::Get().Add<BattlePassFeature, BattlePassFeatureConfig>(FeatureDependencyType::BattlePass);
    // The classes are listed one by one, and nothing adds them by itself, so a new controller for
    // these views has to be entered here too.
    engine::Classes::Get()
        .Add<BattlePassFragment, BattlePassInfoAlertController, BattlePassPurchasedAlertController, InfoBlockController,
             ProgressLineController, SeasonTimer, StageElementController, StageItemController, StageLevelController,
             StageSkipAlertController>();
}

}  // namespace framework
