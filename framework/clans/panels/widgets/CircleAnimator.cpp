/*
 * Animates the scale and alpha of its object in a loop that starts in OnEnable and is stopped in
 * OnDisable.
 */
#include "framework/clans/panels/widgets/CircleAnimator.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Object.h"
#include "engine/tweens/Animate.h"

namespace framework {

void CircleAnimator::Describe(engine::Archive& archive) {
    archive("startScale", startScale)("startAlpha", startAlpha)("finishScale", finishScale);
    archive("finishAlpha", finishAlpha)("animTime", animTime)("startDelay", startDelay);
}

void CircleAnimator::OnEnable() {
    // The exchange sets startDelay to 0, so only the first enabling waits; when the object is
    // enabled again, the ring starts at once.
    engine::Animate(this, animTime,
                    [this](float share) {
                        // With the default values, a share of 0.5 gives a scale of 0.7 and an
                        // alpha of 0.5.
                        const float scale = engine::Mix(startScale, finishScale, share);
                        Owner()->SetLocalScale({scale, scale});
                        Owner()->Get<engine::Image>()->color.a = engine::Mix(startAlpha, finishAlpha, share);
                    })
        .After(std::exchange(startDelay, 0))
        .Repeat(-1);
}

void CircleAnimator::OnDisable() { engine::StopTweens(this); }

}  // namespace framework
