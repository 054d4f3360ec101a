#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {
class Image;
class UiRect;
}  // namespace engine

namespace framework {

// Animates one sector of a lucky wheel: it lights up and pulses while the wheel's pointer is on it.
class LuckyWheelSectorAnimator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    engine::Color SectorColor() const { return currentSectorColor; }
    // The colour at rest; visible from the next animation on.
    void SetSectorColor(engine::Color color) { currentSectorColor = color; }
    // true: the prize was taken, and the fill keeps its colour.
    void SetItemFilled(bool isFilled) { filled = isFilled; }

    void StartIdleSequence(float scaleSize, engine::Color targetColor);
    float StartPreparedIdleSequence(float scaleSize);  // returns the seconds to wait before the next step
    void StopAnimation();

private:
    void PulseIcon(float scaleSize, float up, float down);
    void StopAll();
    void FadeAll(engine::Color color, float seconds);

    engine::Ref<engine::UiRect> iconRect;
    engine::Ref<engine::Image> sectorImage, sectorFillImage, sectorAnimationFillImage;
    float resetTime = 0.1f, preparedTime = 0.15f;
    engine::Color currentSectorColor;
    bool filled = false;
    engine::Tween sectorTween, fillTween, animationTween, iconTween;
};

}  // namespace framework
