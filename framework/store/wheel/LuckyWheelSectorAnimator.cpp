#include "framework/store/wheel/LuckyWheelSectorAnimator.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/tweens/Sequence.h"

namespace framework {

using engine::Ease;
using engine::Graphic;

void LuckyWheelSectorAnimator::Describe(engine::Archive& archive) {
    archive("iconRect", iconRect)("sectorImage", sectorImage)("sectorFillImage", sectorFillImage);
    archive("sectorAnimationFillImage", sectorAnimationFillImage);
    archive("resetTime", resetTime)("preparedTime", preparedTime)("sectorColor", currentSectorColor);
}

void LuckyWheelSectorAnimator::StartIdleSequence(float scaleSize, engine::Color targetColor) {
    constexpr float fadeTime = 0.2f, growTime = 0.15f, shrinkTime = 0.65f;
    StopAll();
    FadeAll(targetColor, fadeTime);
    PulseIcon(scaleSize, growTime, shrinkTime);
}

float LuckyWheelSectorAnimator::StartPreparedIdleSequence(float scaleSize) {
    iconTween.Stop();
    PulseIcon(scaleSize, preparedTime, preparedTime);
    return preparedTime;
}

void LuckyWheelSectorAnimator::StopAnimation() {
    StopAll();
    FadeAll(currentSectorColor, resetTime);
    if (iconRect)
        iconTween = engine::Scale(iconRect->Owner(), {1, 1}, resetTime).With(Ease::InOutQuad);
}

void LuckyWheelSectorAnimator::PulseIcon(float scaleSize, float up, float down) {
    if (!iconRect)
        return;
    engine::Sequence pulse(iconRect.Get());
    pulse.Then(engine::Scale(iconRect->Owner(), {scaleSize, scaleSize}, up).With(Ease::InOutQuad));
    pulse.Then(engine::Scale(iconRect->Owner(), {1, 1}, down).With(Ease::InOutQuad));
    iconTween = pulse;
}

void LuckyWheelSectorAnimator::StopAll() {
    for (engine::Tween* tween : {&sectorTween, &fillTween, &animationTween, &iconTween})
        tween->Stop();
}

void LuckyWheelSectorAnimator::FadeAll(engine::Color color, float seconds) {
    sectorTween = engine::Animate(sectorImage.Get(), &Graphic::color, color, seconds);
    animationTween = engine::Animate(sectorAnimationFillImage.Get(), &Graphic::color, color, seconds);
    if (!filled)
        fillTween = engine::Animate(sectorFillImage.Get(), &Graphic::color, color, seconds);
}

}  // namespace framework
