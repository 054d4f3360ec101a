#include "game/tutorial/TutorialGuySkipButton.h"

#include <algorithm>
#include <utility>

#include "engine/canvas/UiRect.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Scenes.h"
#include "engine/touch/PointerEvent.h"
#include "engine/widgets/Button.h"
#include "game/battle/BattleManager.h"
#include "game/common/P.h"
#include "game/start/MenuScene.h"
#include "game/start/SceneLoader.h"
#include "game/tutorial/TutorialProcessor.h"

namespace game {

void TutorialGuySkipButton::Describe(engine::Archive& archive) {
    archive.Needs("Skip", skipButton).Needs("Alert", skipAlert).Needs("Yes", accept).Needs("No", cancel);
}

void TutorialGuySkipButton::OnStart() {
    engine::Beside<engine::Button>(*skipButton).onClick.Connect(this, &TutorialGuySkipButton::ShowSkipAlert);
    cancel->onClick.Connect(this, &TutorialGuySkipButton::HideSkipAlert);
    accept->onClick.Connect(this, &TutorialGuySkipButton::AcceptSkip);
}

void TutorialGuySkipButton::MoveButton(engine::Vec2 position) {
    skipButton->anchorMin.x = skipButton->anchorMax.x = position.x > 0 ? 0 : 1;
    skipButton->position = position;
}

void TutorialGuySkipButton::ShowSkipAlert() { Ask(true); }

void TutorialGuySkipButton::HideSkipAlert() { Ask(false); }

void TutorialGuySkipButton::Ask(bool isShown) {
    skipButton->Owner()->SetActive(!isShown);
    skipAlert->SetActive(isShown);
    P::Get().SetPause(*this, isShown, false);
    Owner()->SetIndex(-1);
}

void TutorialGuySkipButton::AcceptSkip() {
    if (std::exchange(buttonLock, true))
        return;
    P::Get().SetPause(*this, false, false);
    SkipLessons();
}

bool TutorialGuySkipButton::IsAsking() {
    const auto* button = engine::Scenes::Get().Find<TutorialGuySkipButton>();
    return button && button->skipAlert->IsActiveSelf();
}

bool TutorialGuySkipButton::IsUnder(const engine::PointerEvent& touch) {
    return std::ranges::any_of(touch.hovered, [](const engine::Ref<engine::Object>& object) {
        return object && object->Get<TutorialGuySkipButton>();
    });
}

void TutorialGuySkipButton::SkipLessons() {
    TutorialProcessor::Get()->CompleteTutorial(true);
    BattleManager::Get().Leave();
    SceneLoader::Get().ShowLoader(LoaderType::Full);
    SceneLoader::Get().LoadSceneMain(MenuScene::Name);
}

}  // namespace game
