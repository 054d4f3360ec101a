/*
 * Sweeps a glare across a button again and again while the component is enabled. OnStart stores
 * the resting place that each sweep starts from and starts the endless Shine task.
 * CancelAnimations stops the task and the tween on the glare, and OnEnable starts the task anew.
 */
#include "framework/views/ButtonShineAnimationController.h"

#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"

namespace framework {

void ButtonShineAnimationController::Describe(engine::Archive& archive) {
    archive.Needs("Shine", glareRect);
    archive("glareOffsetX", glareOffsetX)("time", time)("delay", delay)("ease", ease);
}

void ButtonShineAnimationController::OnStart() {
    glarePlace = glareRect->position;
    started = true;
    Start(Shine());
}

void ButtonShineAnimationController::OnEnable() {
    // An enable before OnStart does nothing, because glarePlace isn't stored yet; OnStart then
    // starts the task itself.
    if (started)
        Start(Shine());
}

engine::Task<> ButtonShineAnimationController::Shine() {
    while (true) {
        co_await engine::RealSeconds(delay);
        glareRect->position = glarePlace;
        engine::Animate(glareRect.Get(), &engine::UiRect::position, glarePlace + engine::Vec2{glareOffsetX, 0}, time)
            .With(ease)
            .RealTime();
        co_await engine::RealSeconds(time);
    }
}

void ButtonShineAnimationController::CancelAnimations() {
    StopTasks();
    engine::StopTweens(glareRect.Get());
}

}  // namespace framework
