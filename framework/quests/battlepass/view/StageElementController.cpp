/*
 * Draws one reward card of a pass stage and handles taps on it. SetData is the way in: it stores
 * the pass and the stage, looks up the reward, fills in the picture and texts, and then switches
 * the parts of the card on or off. Tap asks the pass again what is allowed at that moment. Nothing
 * here redraws after a tap, so SetData has to be called again when the state of the pass changes.
 */
#include "framework/quests/battlepass/view/StageElementController.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"
#include "framework/quests/battlepass/BattlePassAlerts.h"
#include "framework/quests/battlepass/BattlePassFeature.h"

namespace framework {

void StageElementController::Describe(engine::Archive& archive) {
    archive("takenAlpha", takenAlpha)("futureAlpha", futureAlpha);
    archive.Needs("Card", rewardContainer).Needs("Empty", noRewardContainer).Needs("Card/Lock", lockContainer);
    archive.Needs("Taken", rewardTakenContainer).Needs("Shine", shine).Needs("Card/Name", nameContainer);
    // Shade is bound twice: as the object to switch on and off, and as the group whose alpha is
    // set.
    archive.Needs("Shade", shadowContainer).Needs("Shade", shadowFader).Needs("Card/Take", takeButton);
    archive.Needs("Card/Back", background).Needs("Card/Icon", rewardImage);
    archive.Needs("Card/Reward", card).Needs("Card/Name/Title", rewardNameText).Needs("Card/Amount", rewardCountText);
}

void StageElementController::OnCreate() {
    // Both buttons share one handler, so a tap on the card can still explain what is missing while
    // takeButton is hidden.
    for (const auto& button : {card, takeButton})
        button->onClick.Connect(this, &StageElementController::Tap);
}

void StageElementController::Tap() {
    if (!battlePassInstance)
        return;
    BattlePassInstance& pass = *battlePassInstance;
    // The order decides the answer: a paid reward without the purchase leads to the alert even if
    // points are missing too, and only after that are missing points reported.
    if (pass.CheckCanTakeReward(levelInfo))
        pass.TakeReward(levelInfo);
    else if (levelInfo.IsPaid && !pass.Purchased())
        QNGC::Feature<AlertsFeature>()->AddAlert(std::make_shared<BattlePassInfoAlert>(pass));
    else if (const std::int64_t missing = pass.PointsMissing(levelInfo.Level); missing > 0)
        ShowToast(NotificationType::Information, "PASS_POINTS_MISSING", {missing});
}

void StageElementController::SetData(BattlePassInstance& pass, const BattlePassLevelInfo& info) {
    battlePassInstance = &pass;
    levelInfo = info;
    reward = pass.RewardOf(levelInfo);
    // Must precede UpdateView, which reads isPrecious. Without a reward the old graphics stay, but
    // UpdateView hides the card.
    if (reward)
        UpdateGraphics(*reward);
    UpdateView();
}

void StageElementController::UpdateGraphics(const RewardConfig& shown) {
    const IGameAdapter& game = *QNGC::Feature<CoreDefaultsFeature>()->GameAdapter();
    rewardCountText->text = game.AmountToPrettyString(static_cast<double>(shown.Count));
    const auto look = QNGC::Feature<BattlePassFeature>()->GetRewardViewByType(shown.Type, shown.UnitId);
    if (!look)
        return;
    isPrecious = look->shine;
    background->color = look->backgroundColor;
    rewardNameText->color = look->rewardNameTextColor;
    rewardCountText->color = rewardImage->color = look->rewardCountTextColor;
    rewardImage->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(look->icon);
    rewardNameText->text = engine::TextTable::Get().Find(look->localizationKey);
}

void StageElementController::UpdateView() {
    const BattlePassInstance& pass = *battlePassInstance;
    const int level = pass.Level(), stage = levelInfo.Level;
    const bool isTaken = pass.CheckRewardTaken(levelInfo), isLocked = levelInfo.IsPaid && !pass.Purchased();
    const bool canTake = pass.CheckCanTakeReward(levelInfo);
    // At level 3 with 0 points, stage 3 still counts as future; the first point changes that.
    // Stage 4 is future in both cases.
    const bool isFuture = level < stage || (level == stage && pass.Points() == 0);

    rewardContainer->SetActive(reward.has_value());
    noRewardContainer->SetActive(!reward);
    rewardTakenContainer->SetActive(reward && isTaken);
    nameContainer->SetActive(!isTaken && !canTake);
    takeButton->Owner()->SetActive(canTake);
    lockContainer->SetActive(isLocked);
    shine->SetActive(reward && !isTaken && (canTake || isPrecious));
    shadowContainer->SetActive(reward && (isTaken || isFuture));
    // Taken wins over future. If neither holds, futureAlpha is set, but the shadow is inactive
    // then.
    shadowFader->alpha = isTaken ? takenAlpha : futureAlpha;
}

}  // namespace framework
