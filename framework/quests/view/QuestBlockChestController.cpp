#include "framework/quests/view/QuestBlockChestController.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/quests/view/BaseQuestChestController.h"
#include "framework/quests/view/QuestsArrowViewController.h"
#include "framework/quests/view/QuestsRewardsController.h"

namespace framework {

void QuestBlockChestController::Describe(engine::Archive& archive) {
    archive.Needs("Take", takeContainer).Needs("Take/Open", takeButton).Needs("Locked", lockedButtonObject);
    archive.Needs("Progress", progressContainer)
        .Needs("Progress/Fill", progress)
        .Needs("Progress/Amount", progressLabel);
    archive.Needs("Gifts/Amount", counterLabel).Needs("Content/Chest", chestController);
    archive.Needs("Arrow/Chest", arrowPicture);
}

void QuestBlockChestController::OnCreate() {
    takeButton->onClick.Connect(this, [this] { QNGC::Feature<QuestsFeature>()->TakeChestReward(block->Id()); });
}

QuestsArrowViewController& QuestBlockChestController::Arrow() const {
    return engine::Beside<QuestsArrowViewController>(*this);
}

void QuestBlockChestController::SetData(std::shared_ptr<BaseQuestBlock> next) {
    block = std::move(next);
    Arrow().ResetAnimation();
    UpdateView();
}

void QuestBlockChestController::UpdateView() {
    if (!block || !block->QuestBlockChest())
        return;
    ShowContent();
    if (block->QuestBlockChest()->RewardAchieved())
        Arrow().StartShowAnimation(true);
    else
        Arrow().StartHideAnimation();
}

void QuestBlockChestController::ShowContent() {
    const QuestBlockChest& chest = *block->QuestBlockChest();
    const bool isFull = chest.RewardAchieved();
    lockedButtonObject->SetActive(chest.RewardTaken());
    progressContainer->SetActive(!isFull && !chest.RewardTaken());
    takeContainer->SetActive(chest.CanBeOpened());
    counterLabel->text = std::to_string(chest.Config().rewards.size());
    progress->fillAmount = std::clamp(chest.Share(), 0.0f, 1.0f);
    progressLabel->text = std::to_string(chest.StoredKeysCount()) + "/" + std::to_string(chest.KeysAmountToComplete());
    for (const auto& picture : {chestController, arrowPicture})
        picture->SetData(chest.Config().type, chest.RewardTaken());
    engine::Beside<QuestsRewardsController>(*this).SetData(chest.Config().rewards, !isFull && !chest.RewardTaken());
}

void QuestBlockChestController::StartShowAnimation() {
    if (!block || !block->QuestBlockChest())
        return;
    ShowContent();
    Arrow().StartShowAnimation(block->QuestBlockChest()->RewardAchieved());
}

// Shows the panel for a moment after the chest was opened, because a quest's progress may have closed it.
void QuestBlockChestController::OnRewardTaken() {
    StartShowAnimation();
    if (!block->QuestBlockChest()->RewardAchieved())
        Arrow().StartHideAnimationWithDelay();
}

}  // namespace framework
