#include "framework/quests/view/ActiveQuestController.h"

#include <algorithm>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "foundation/AmountUtils.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/quests/view/BaseQuestChestController.h"
#include "framework/quests/view/QuestsRewardsController.h"
#include "framework/screens/Fragment.h"

namespace framework {

void ActiveQuestController::Describe(engine::Archive& archive) {
    archive("goToSprite", goToSprite)("takeSprite", takeSprite)("defaultSliderFill", defaultSliderFill);
    archive("canTakeSliderFill", canTakeSliderFill)("headerColorController", headerColorController);
    archive("keysColorController", keysColorController)("decorColorController", decorColorController);
    archive.Needs("Title", headerLabel).Needs("Bar", progressContainer).Needs("Bar/Fill", progress);
    archive.Needs("Bar/Amount", progressLabel).Needs("Done", doneText).Needs("Ready", takeBg).Needs("Veil", fadeObject);
    archive.Needs("Valuable", valuableObject).Needs("Picture", chestController).Needs("Keys", keysCounter);
    archive.Needs("Keys/Amount", keysLabel).Needs("Gifts", gifts).Needs("Gifts/Amount", rewardsCounter);
    archive.Needs("End/Button", actionButton).Needs("End/Button", actionImage).Needs("End/Button/Title", actionLabel);
    archive.Needs("End/Done", takenButtonObject);
}

void ActiveQuestController::OnCreate() {
    actionButton->onClick.Connect(this, &ActiveQuestController::OnActionRequested);
}

void ActiveQuestController::Show(const QuestRow& next) {
    auto& rewards = engine::Beside<QuestsRewardsController>(*this);
    if (row.quest != next.quest)
        rewards.StopAnimations();
    row = next;
    rewards.SetData(row.quest->Config().rewards,
                    row.quest->QuestRewardStatus() == QuestRewardStatus::NotEnoughProgress);
    UpdateView();
}

void ActiveQuestController::UpdateView() {
    const framework::Quest& quest = *row.quest;
    const QuestRewardStatus status = quest.QuestRewardStatus();
    const bool isOpen = status == QuestRewardStatus::NotEnoughProgress, isDone = status == QuestRewardStatus::CanTake;
    const bool isTaken = status == QuestRewardStatus::Taken;
    const auto pretty = [](double amount) { return foundation::AmountUtils::ToPrettyString(amount); };
    const engine::TextTable& texts = engine::TextTable::Get();

    headerLabel->text = QNGC::Feature<QuestsFeature>()->GetQuestLocalization(quest);
    chestController->SetData(quest.Config().chestType, isTaken);
    const bool isMostValuable = row.mostValuable && isOpen;
    valuableObject->SetActive(isMostValuable);
    headerColorController.SetState(status, false);
    for (auto* part : {&keysColorController, &decorColorController})
        part->SetState(status, isMostValuable);
    takeBg->SetActive(isDone);
    doneText->SetActive(isDone);
    fadeObject->SetActive(isTaken);

    progressContainer->SetActive(!isDone && quest.CanShowProgress());
    progress->sprite = isOpen ? defaultSliderFill : canTakeSliderFill;
    progress->fillAmount = static_cast<float>(std::clamp(quest.Share(), 0.0, 1.0));
    progressLabel->text =
        pretty(std::min(quest.ProgressValue(), quest.MaxProgressValue())) + "/" + pretty(quest.MaxProgressValue());
    keysCounter->SetActive(quest.Config().keysAmount > 0);
    keysLabel->text = std::to_string(quest.Config().keysAmount);
    for (engine::Graphic* graphic : keysCounter->GetBelow<engine::Graphic>())
        graphic->greyed = isTaken;
    gifts->SetActive(!isTaken);
    rewardsCounter->text = std::to_string(quest.Config().rewards.size());

    engine::Beside<QuestsRewardsController>(*this).AllowOpening(isOpen);
    takenButtonObject->SetActive(isTaken);
    actionButton->Owner()->SetActive(isDone || (isOpen && !quest.Config().disableGotoButton));
    actionImage->sprite = isDone ? takeSprite : goToSprite;
    actionLabel->text = texts.Find(isDone ? "QUEST_CLAIM" : "QUEST_GO");
}

void ActiveQuestController::StartShowAnimation() {
    if (row.quest && row.quest->QuestRewardStatus() == QuestRewardStatus::NotEnoughProgress)
        engine::Beside<QuestsRewardsController>(*this).StartShowAnimation();
}

void ActiveQuestController::OnActionRequested() {
    auto& quests = *QNGC::Feature<QuestsFeature>();
    // Copied, because the list can put another quest into this row during the calls below.
    const QuestPtr quest = row.quest;
    if (quest->QuestRewardStatus() == QuestRewardStatus::CanTake)
        return quests.TakeReward(*quest);
    quests.GoToRequest(*quest);
    engine::Above<Fragment>(*this).CloseRequest();
}

}  // namespace framework
