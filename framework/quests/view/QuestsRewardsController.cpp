#include "framework/quests/view/QuestsRewardsController.h"

#include <algorithm>

#include "engine/canvas/CanvasGroup.h"
#include "engine/core/Waits.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/touch/Input.h"
#include "engine/touch/PointerEvent.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/Button.h"
#include "framework/core/QNGC.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/quests/view/BaseRewardItemController.h"
#include "framework/quests/view/QuestsRewardsShadowController.h"
#include "framework/uikit/Appear.h"

namespace framework {

void QuestsRewardsController::Describe(engine::Archive& archive) {
    archive.Needs("Rewards", rewardsContainer).Needs("Rewards", rewardsFade).Needs("Rewards/Content", rewardsRoot);
    archive.Needs("Rewards", shadowController).Needs("Gifts", showRewardsButton).Finds("Right", rightContainerFade);
}

void QuestsRewardsController::OnCreate() {
    showRewardsButton->onClick.Connect(this, &QuestsRewardsController::OnActivateRewardsRequested);
}

void QuestsRewardsController::SetData(const std::vector<QuestRewardConfig>& rewards, bool isOpen) {
    canBeOpened = isOpen;
    Rest();
    std::size_t count = 0;
    for (const QuestRewardConfig& reward : rewards) {
        const QuestRewardViewConfig* view = QNGC::Feature<QuestsFeature>()->GetQuestRewardView(reward);
        if (!view)
            continue;
        if (count == items.size() || items[count].look != view->rewardTemplate) {
            for (std::size_t i = count; i < items.size(); ++i)
                engine::Destroy(items[i].view->Owner());
            items.resize(count);
            engine::Object* made = engine::Instantiate(&view->rewardTemplate->Root(), rewardsRoot.Get());
            items.push_back({view->rewardTemplate, made->Get<BaseRewardItemController>()});
        }
        items[count++].view->SetData(reward);
    }
    for (std::size_t i = 0; i < items.size(); ++i)
        items[i].view->Owner()->SetActive(i < count);
}

void QuestsRewardsController::AllowOpening(bool isAllowed) {
    canBeOpened = isAllowed;
    Rest();
}

void QuestsRewardsController::Fade(bool in) {
    in ? Appear(*rewardsContainer) : Disappear(*rewardsContainer);
    if (!rightContainerFade)
        return;
    engine::StopTweens(rightContainerFade.Get());
    engine::Animate(rightContainerFade.Get(), &engine::CanvasGroup::alpha, in ? 0 : 1, fadeTime).RealTime();
}

void QuestsRewardsController::SetOpen(bool isOpen) {
    engine::StopTweens(rewardsFade.Get());
    rewardsContainer->SetActive(isOpen);
    rewardsFade->alpha = isOpen ? 1.0f : 0.0f;
    if (!rightContainerFade)
        return;
    engine::StopTweens(rightContainerFade.Get());
    rightContainerFade->alpha = isOpen ? 0.0f : 1.0f;
}

void QuestsRewardsController::StartShowAnimation() {
    constexpr float shown = 1.3f;  // seconds
    StopAnimations();
    shadowController->ResetView();
    SetOpen(true);
    closing = engine::Later(this, shown, [this] { Fade(false); }).RealTime();
}

void QuestsRewardsController::StopAnimations() {
    closing.Stop();
    pressing.End();
    if (rewardsContainer->IsActiveSelf())
        SetOpen(false);
    Rest();
}

void QuestsRewardsController::Rest() {
    if (!rewardsContainer->IsActiveSelf())
        showRewardsButton->SetInteractable(canBeOpened);
}

void QuestsRewardsController::OnActivateRewardsRequested() {
    if (!canBeOpened || rewardsContainer->IsActiveSelf())
        return;
    showRewardsButton->SetInteractable(false);
    shadowController->ResetView();
    Fade(true);
    pressing =
        engine::Input::Get().onPressing.Subscribe([this](const engine::PointerEvent& event) { OnPressing(event); });
}

void QuestsRewardsController::OnPressing(const engine::PointerEvent& event) {
    const bool isInside = std::ranges::any_of(
        event.hovered, [this](const engine::Ref<engine::Object>& one) { return one.Get() == rewardsContainer.Get(); });
    if (isInside)  // the player may be scrolling through the rewards
        return;
    pressing.End();
    Start(CloseWhenLifted());
}

// Enables the button only after the touch has ended, so that the touch that closes the rewards doesn't open them again.
engine::Task<> QuestsRewardsController::CloseWhenLifted() {
    Fade(false);
    co_await engine::NextFrame();
    co_await engine::Until([] { return engine::Input::Get().Touches().empty(); });
    showRewardsButton->SetInteractable(canBeOpened);
}

}  // namespace framework
