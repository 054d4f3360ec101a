/*
 * Holds three components for the clan's plate. The first shows the number of join requests and
 * shifts the plate aside while there are some. The second moves a glare across at regular
 * intervals, and the third folds a block sideways and brings it back.
 */
#include "framework/clans/panels/widgets/ClanRequestController.h"

#include <algorithm>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "framework/uikit/Appear.h"

namespace framework {

using engine::UiRect;

void ClanRequestController::Describe(engine::Archive& archive) {
    archive("clanInfoRect", clanInfoRect)("buttonHorizontalShift", buttonHorizontalShift);
    archive("noRequestsColor", noRequestsColor)("hasRequestsColor", hasRequestsColor);
    archive.Needs("Back", backgroundImage).Needs("Light", animationImage).Needs("Amount", requestCountText);
}

// UpdateView sets the colour only when the plate moves, so the resting colour has to be set here.
void ClanRequestController::OnCreate() { backgroundImage->color = noRequestsColor; }

void ClanRequestController::SetRequests(int count, bool canShow) {
    count = std::max(count, 0);
    // Equal values return before the timer is touched, so repeating them doesn't put off a waiting
    // update.
    if (requestsCount == count && canShowRequests == canShow)
        return;
    requestsCount = count;
    canShowRequests = canShow;
    // Each change restarts the wait of 0.4 seconds, so a quick series of changes leads to one
    // update with the last values.
    updating.Stop();
    updating = engine::Later(this, 0.4f, [this] { UpdateView(); }).RealTime();
}

void ClanRequestController::UpdateView() {
    // The plate moves only when the number goes between zero and more. From 0 to 3 it shifts; from
    // 3 to 5 only the text changes.
    if (canShowRequests && moved != requestsCount > 0) {
        moved = !moved;
        UiRect* info = clanInfoRect.Get();
        const float shift = moved ? -buttonHorizontalShift : buttonHorizontalShift;
        // The target is counted from the current position, so an unfinished move must be brought
        // to its end first. With a shift of 80, turning back at -40 would otherwise end at 40
        // instead of 0.
        engine::CompleteTweens(info);
        engine::Animate(info, &UiRect::position, info->position + engine::Vec2{shift, 0}, fadeTime)
            .With(engine::Ease::InOutQuad)
            .RealTime();
        backgroundImage->color = moved ? hasRequestsColor : noRequestsColor;
        animationImage->Owner()->SetActive(moved);
    }
    requestCountText->text = moved ? std::to_string(requestsCount) : "";
    requestCountText->Owner()->SetActive(moved);
}

void JoinRequestsGlareController::Describe(engine::Archive& archive) {
    archive("period", period)("animateTime", animateTime)("from", from)("to", to);
}

void JoinRequestsGlareController::OnEnable() {
    UiRect* rect = UiRect::Of(*Owner());
    // Waits at the starting point during the delay before the first glare.
    rect->position = from;
    engine::Animate(this, period,
                    [this, rect](float share) {
                        // The tween lasts a whole period, but the glare uses only its beginning.
                        // With a period of 2 and an animateTime of 0.3, it arrives at a share of
                        // 0.15 and then rests. This needs the linear easing below.
                        rect->position = engine::Mix(from, to, std::min(share * period / animateTime, 1.0f));
                    })
        .With(engine::Ease::Linear)
        .After(period)
        .Repeat(-1);
}

void JoinRequestsGlareController::OnDisable() { engine::StopTweens(this); }

void ClanPlateDataFoldController::Describe(engine::Archive& archive) {
    archive.Action("MoveToOrigin", &ClanPlateDataFoldController::MoveToOrigin);
    archive.Action("ResetToStart", &ClanPlateDataFoldController::ResetToStart);
}

// Both methods below measure from this position, so it must be taken before the block is first
// moved.
void ClanPlateDataFoldController::OnStart() { startPos = UiRect::Of(*Owner())->position; }

void ClanPlateDataFoldController::MoveToOrigin(float share) {
    auto* rect = UiRect::Of(*Owner());
    // With a width of 200, a share of 0.25 moves the block 50 to the right. Shares outside 0 to 1
    // are clamped.
    rect->position = startPos + engine::Vec2{std::clamp(share, 0.0f, 1.0f) * rect->Size().x, 0};
}

void ClanPlateDataFoldController::ResetToStart() {
    auto* rect = UiRect::Of(*Owner());
    // Ends an earlier return, so that two tweens don't set the same position.
    engine::StopTweens(rect);
    engine::Animate(rect, &UiRect::position, startPos, fadeTime).RealTime();
}

}  // namespace framework
