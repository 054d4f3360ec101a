/*
 * Makes a loader hop while a glare runs across it, in an endless loop of 0.9 seconds. OnStart
 * stores both resting places before the first hop, and OnEnable starts the loop again after a
 * disable. Show and Hide fade the whole object, or switch it with a duration of 0 if forced.
 */
#include "framework/views/LoaderAnimator.h"

#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "framework/uikit/Appear.h"

namespace framework {

using engine::UiRect;

void LoaderAnimator::Describe(engine::Archive& archive) {
    archive.Needs("Glare", glareRect);
    archive("glareOffsetX", glareOffsetX)("containerOffsetY", containerOffsetY);
}

void LoaderAnimator::OnStart() {
    glarePlace = glareRect->position;
    place = UiRect::Of(*Owner())->position;
    started = true;
    Start(Hop());
}

void LoaderAnimator::OnEnable() {
    if (started)
        Start(Hop());
}

engine::Task<> LoaderAnimator::Hop() {
    UiRect* rect = UiRect::Of(*Owner());
    while (true) {
        // The targets are computed from the stored places, not from the current ones, so a loop
        // that was interrupted halfway doesn't make the loader drift.
        engine::Animate(rect, &UiRect::position, place - engine::Vec2{0, containerOffsetY}, 0.3f).RealTime();
        engine::Animate(glareRect.Get(), &UiRect::position, glarePlace + engine::Vec2{glareOffsetX, 0}, 0.4f)
            .RealTime();
        co_await engine::RealSeconds(0.4f);
        engine::Animate(rect, &UiRect::position, place, 0.3f).With(engine::Ease::InOutQuad).RealTime();
        // The way back takes 0.3 seconds, which leaves a rest of 0.2 before the next hop.
        co_await engine::RealSeconds(0.5f);
        glareRect->position = glarePlace;
    }
}

void LoaderAnimator::CancelAnimations() {
    StopTasks();
    // The tweens run apart from the task and would go on moving both rects if just the task were
    // stopped.
    engine::StopTweens(UiRect::Of(*Owner()));
    engine::StopTweens(glareRect.Get());
}

void LoaderAnimator::Show(bool force) { Appear(*Owner(), force ? 0 : fadeTime); }
void LoaderAnimator::Hide(bool force) { Disappear(*Owner(), force ? 0 : fadeTime); }

}  // namespace framework
