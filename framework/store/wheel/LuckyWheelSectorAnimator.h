#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {
class Image;
class UiRect;
}  // namespace engine

namespace framework {

// No screen has such a wheel yet.
class LuckyWheelSectorAnimator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    engine::Color SectorColor() const { return currentSectorColor; }
    void SetSectorColor(engine::Color color) { currentSectorColor = color; }
    void SetItemFilled(bool isFilled) { filled = isFilled; }

    void StartIdleSequence(float scaleSize, engine::Color targetColor);
    float StartPreparedIdleSequence(float scaleSize);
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
