#pragma once

#include "engine/objects/Component.h"

namespace engine {
class CanvasGroup;
class Image;
class Particles;
class Sequence;
class UiRect;
}  // namespace engine

namespace framework {

// The alert can be closed only after this animation, which also runs while the game is paused.
class BadgeAlertAnimator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override { StartAnimation(); }
    void OnUpdate() override;

    void StartAnimation();
    bool IsAnimationsActive() const { return animationsCount > 0; }

private:
    void Count(engine::Sequence& track);
    void TurnIcon();
    void Reflect();
    void ReflectAgain();
    void ShowRest();
    void ThrowSparks();

    engine::Ref<engine::Object> iconRect, iconRootRect, raysRect;
    engine::Ref<engine::UiRect> reflectionRect;
    engine::Ref<engine::Image> reflectionImage, iconLightImage;
    engine::Ref<engine::CanvasGroup> contentGroup, bgGroup;
    engine::Ref<engine::Particles> startSparksParticles, pulseParticles, orbitSparksParticles;
    int animationsCount = 0;
};

}  // namespace framework
