#include "framework/quests/view/Classes.h"

#include "engine/base/Classes.h"
#include "framework/quests/view/ActiveQuestController.h"
#include "framework/quests/view/BaseQuestChestController.h"
#include "framework/quests/view/BaseRewardItemController.h"
#include "framework/quests/view/QuestBlockChestController.h"
#include "framework/quests/view/QuestBlockTimerController.h"
#include "framework/quests/view/QuestTabButton.h"
#include "framework/quests/view/QuestTabListController.h"
#include "framework/quests/view/QuestsArrowViewController.h"
#include "framework/quests/view/QuestsFragment.h"
#include "framework/quests/view/QuestsResetAlertController.h"
#include "framework/quests/view/QuestsRewardsController.h"
#include "framework/quests/view/QuestsRewardsShadowController.h"

namespace framework {

void RegisterQuestsView() {
    engine::Classes::Get()
        .Add<ActiveQuestController, BaseQuestChestController, BaseRewardItemController, QuestBlockChestController,
             QuestBlockTimerController, QuestTabButton, QuestTabListController, QuestsArrowViewController,
             QuestsFragment, QuestsResetAlertController, QuestsRewardsController, QuestsRewardsShadowController>();
}

}  // namespace framework
