#include "framework/quests/view/QuestsRewardsShadowController.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/ScrollView.h"

namespace framework {

void QuestsRewardsShadowController::Describe(engine::Archive& archive) {
    archive.Needs("List", rewardsScroll).Needs("Edge", scrollShadow);
}

void QuestsRewardsShadowController::OnCreate() {
    rewardsScroll->onChanged.Connect(this, [this](engine::Vec2) { OnScrollUpdated(); });
}

void QuestsRewardsShadowController::ResetView() {
    engine::StopTweens(scrollShadow.Get());
    isShown = false;
    scrollShadow->color.a = 0;
    rewardsScroll->Stop();
    rewardsScroll->content->position.x = 0;
}

void QuestsRewardsShadowController::OnScrollUpdated() {
    constexpr float slack = 0.1f, fadeTime = 0.2f;
    const bool hasMore = rewardsScroll->content->position.x < -slack;
    if (hasMore == isShown)
        return;
    isShown = hasMore;
    engine::StopTweens(scrollShadow.Get());
    engine::Fade(scrollShadow.Get(), hasMore ? 1 : 0, fadeTime).RealTime();
}

}  // namespace framework
