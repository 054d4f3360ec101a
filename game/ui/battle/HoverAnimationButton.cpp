#include "game/ui/battle/HoverAnimationButton.h"

#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/tweens/Sequence.h"
#include "engine/widgets/Button.h"

namespace game {

using engine::Ease;

namespace {

constexpr float shrinks = 0.01f, grows = 0.13f, settles = 0.1f;

}  // namespace

void HoverAnimationButton::Describe(engine::Archive& archive) {
    archive("rect", rect)("canselAnimation", canselAnimation)("scaleDown", scaleDown)("scaleUp", scaleUp);
}

void HoverAnimationButton::OnCreate() {
    if (!rect)
        rect = Owner();
}

void HoverAnimationButton::OnDisable() {
    animation.Stop();
    rect->SetLocalScale({1, 1});
    isPlay = false;
}

void HoverAnimationButton::OnPress(engine::PointerEvent&) {
    const auto* button = Owner()->Get<engine::Button>();
    const bool canBeUsed = !button || button->Interactable();
    if (!canBeUsed || (isPlay && !canselAnimation))
        return;
    isPlay = true;
    onAnimationStart.Raise();
    animation.Stop();
    animation = engine::Scale(rect.Get(), {scaleDown, scaleDown}, shrinks).With(Ease::Linear);
}

void HoverAnimationButton::Cancel() {
    if (!canselAnimation && !isPlay)
        return;
    animation.Stop();
    animation = engine::Sequence(this)
                    .Then(engine::Scale(rect.Get(), {scaleUp, scaleUp}, grows).With(Ease::Linear))
                    .Then(engine::Scale(rect.Get(), {1, 1}, settles).With(Ease::Linear))
                    .Call([this] {
                        isPlay = false;
                        onAnimationEnd.Raise();
                    });
}

}  // namespace game
