#include "game/flow/LoaderController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "engine/tweens/Animate.h"

namespace game {

using engine::CanvasGroup;
using engine::Object;
using engine::Ref;

void LoaderController::Describe(engine::Archive& archive) {
    archive("fullLoader", fullLoader)("simpleLoader", simpleLoader)("wheels", wheels);
}

void LoaderController::OnCreate() {
    constexpr float roundTime = 2.5f;
    engine::Scenes::Get().Survive(Owner());
    for (const Ref<Object>& wheel : wheels)
        engine::TurnBy(wheel.Get(), -360, roundTime).With(engine::Ease::Linear).Repeat(-1).RealTime();
}

void LoaderController::Show(Ref<Object> loader) {
    if (!loader)
        return;
    if (auto* group = loader->Get<CanvasGroup>()) {
        engine::StopTweens(group);
        group->alpha = 1;
        group->blocksTouches = true;
    }
    loader->SetActive(true);
}

// Fades, so that the eye can follow; what lies below can be touched at once.
void LoaderController::Hide(Ref<Object> loader) {
    constexpr float fadeTime = 0.2f;
    auto* group = loader ? loader->Get<CanvasGroup>() : nullptr;
    if (!group)
        return;
    group->blocksTouches = false;
    engine::Animate(group, &CanvasGroup::alpha, 0, fadeTime).RealTime().OnDone([loader] {
        if (loader)
            loader->SetActive(false);
    });
}

}  // namespace game
