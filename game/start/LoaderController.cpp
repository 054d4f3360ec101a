#include "game/start/LoaderController.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "engine/tweens/Animate.h"
#include "framework/core/BackPressFeature.h"
#include "framework/core/QNGC.h"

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

bool LoaderController::Covers(const Ref<CanvasGroup>& loader) {
    return loader && loader->blocksTouches && loader->Owner()->IsActiveSelf();
}

// The newest listener hears the back button first, so this adds the loading screen again. Before the framework has
// started, there is no BackPressFeature.
void LoaderController::ComeBeforeOthers() {
    auto* backPress =
        framework::QNGC::IsInternalInitiated() ? framework::QNGC::Feature<framework::BackPressFeature>() : nullptr;
    if (!backPress)
        return;
    backPress->RemoveListener(this);
    backPress->AddListener(this);
}

void LoaderController::Show(Ref<CanvasGroup> loader) {
    if (!loader)
        return;
    ComeBeforeOthers();
    engine::StopTweens(loader.Get());
    loader->alpha = 1;
    loader->blocksTouches = true;
    loader->Owner()->SetActive(true);
}

// As soon as the loading screen begins to fade, the player can touch what is behind it.
void LoaderController::Hide(Ref<CanvasGroup> loader) {
    constexpr float fadeTime = 0.2f;
    if (!loader)
        return;
    loader->blocksTouches = false;
    engine::Animate(loader.Get(), &CanvasGroup::alpha, 0, fadeTime).RealTime().OnDone([loader] {
        loader->Owner()->SetActive(false);
    });
}

}  // namespace game
