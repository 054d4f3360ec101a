#include "framework/clans/badges/BadgeAlertAnimator.h"

#include <cmath>

#include "engine/base/Archive.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Clock.h"
#include "engine/map/Particles.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/tweens/Sequence.h"

namespace framework {

using engine::Animate;
using engine::CanvasGroup;
using engine::Fade;
using engine::Scale;
using engine::Sequence;
using engine::TurnBy;
using engine::Tween;
using engine::UiRect;

namespace {

constexpr engine::Vec2 reflectionStart{-50, -50}, reflectionEnd{50, 50};

Tween Smooth(Tween tween) { return tween.With(engine::Ease::InOutQuad); }

}  // namespace

void BadgeAlertAnimator::Describe(engine::Archive& archive) {
    archive.Needs("Badge", iconRootRect).Needs("Badge/Turn", iconRect).Needs("Turn/Light", iconLightImage);
    archive.Needs("Window/Reflection", reflectionRect).Needs("Window/Reflection", reflectionImage);
    archive.Needs("Rays", raysRect).Needs("Content", contentGroup).Needs("Shade", bgGroup);
    archive.Needs("Sparks", startSparksParticles).Needs("Pulse", pulseParticles).Needs("Orbit", orbitSparksParticles);
}

void BadgeAlertAnimator::OnUpdate() {
    constexpr double degreesASecond = 15;
    raysRect->SetLocalTurn(static_cast<float>(std::fmod(engine::Clock::Get().RealTime() * degreesASecond, 360)));
    contentGroup->interactable = !IsAnimationsActive();
}

void BadgeAlertAnimator::StartAnimation() {
    TurnIcon();
    Reflect();
    ShowRest();
    ThrowSparks();
    contentGroup->interactable = false;
}

void BadgeAlertAnimator::Count(Sequence& track) {
    ++animationsCount;
    track.RealTime().OnEnd([self = engine::Ref(this)] {
        if (self)
            --self->animationsCount;
    });
}

void BadgeAlertAnimator::TurnIcon() {
    engine::Object* icon = iconRect.Get();
    engine::Object* root = iconRootRect.Get();
    icon->SetLocalScale({1, 1});
    root->SetLocalScale({0, 0});
    Count(
        Sequence(this).Pause(0.3f).Then(Smooth(Scale(icon, {-1, 1}, 0.25f))).Then(Smooth(Scale(icon, {1, 1}, 0.25f))));
    Count(Sequence(this).Pause(0.1f).Then(Smooth(TurnBy(icon, 380, 0.8f))).Then(Smooth(TurnBy(icon, -20, 0.4f))));
    Count(Sequence(this)
              .Pause(0.1f)
              .Then(Smooth(Scale(root, {1.7f, 1.7f}, 0.25f)))
              .Then(Smooth(Scale(root, {1, 1}, 0.25f)))
              .Then(Smooth(Scale(root, {1.5f, 1.5f}, 0.25f)))
              .Then(Smooth(Scale(root, {1, 1}, 0.45f))));
}

void BadgeAlertAnimator::Reflect() {
    reflectionRect->position = reflectionStart;
    reflectionImage->color.a = 0;
    Count(
        Sequence(this).Pause(0.7f).Then(Smooth(Animate(reflectionRect.Get(), &UiRect::position, reflectionEnd, 0.6f))));
    Count(Sequence(this)
              .Pause(0.7f)
              .Then(Smooth(Fade(reflectionImage.Get(), 1, 0.3f)))
              .Then(Smooth(Fade(reflectionImage.Get(), 0, 0.3f)))
              .Call([this] { ReflectAgain(); }));
}

void BadgeAlertAnimator::ReflectAgain() {
    reflectionRect->position = reflectionStart;
    Sequence(this)
        .Pause(1.75f)
        .Then(Smooth(Animate(reflectionRect.Get(), &UiRect::position, reflectionEnd, 1.5f)))
        .At(1.75f, Smooth(Fade(reflectionImage.Get(), 0.5f, 0.75f)))
        .At(2.5f, Smooth(Fade(reflectionImage.Get(), 0, 0.75f)))
        .Call([this] { ReflectAgain(); })
        .RealTime();
}

void BadgeAlertAnimator::ShowRest() {
    iconLightImage->color.a = bgGroup->alpha = contentGroup->alpha = 0;
    raysRect->SetLocalScale({0, 0});
    Count(Sequence(this)
              .Pause(0.4f)
              .Then(Smooth(Fade(iconLightImage.Get(), 1, 0.2f)))
              .Then(Smooth(Fade(iconLightImage.Get(), 0, 0.6f))));
    Count(Sequence(this).Then(Smooth(Animate(bgGroup.Get(), &CanvasGroup::alpha, 1, 0.5f))));
    Count(Sequence(this).Pause(0.6f).Then(Smooth(Scale(raysRect.Get(), {1, 1}, 0.1f))));
    Count(Sequence(this).Pause(1.15f).Then(Smooth(Animate(contentGroup.Get(), &CanvasGroup::alpha, 1, 0.15f))));
}

void BadgeAlertAnimator::ThrowSparks() {
    Count(Sequence(this)
              .Pause(0.65f)
              .Call([this] {
                  startSparksParticles->Play();
                  pulseParticles->Play();
              })
              .Pause(0.2f)
              .Call([this] { orbitSparksParticles->Play(); }));
}

}  // namespace framework
