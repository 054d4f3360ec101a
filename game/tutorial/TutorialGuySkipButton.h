#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class UiRect;
struct PointerEvent;
}  // namespace engine

namespace game {

// Ends all lessons at once, for those who know the game; asks before it does.
class TutorialGuySkipButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void MoveButton(engine::Vec2 position);  // from the upper right corner; x above 0: from the left one

    void ShowSkipAlert();
    void HideSkipAlert();
    void AcceptSkip();  // once

    static void SkipLessons();                               // leads to the castle, also out of a battle
    static bool IsAsking();                                  // then no lesson goes on
    static bool IsUnder(const engine::PointerEvent& touch);  // the button, or its question

private:
    void Ask(bool isShown);

    engine::Ref<engine::UiRect> skipButton;
    engine::Ref<engine::Object> skipAlert;
    engine::Ref<engine::Button> accept, cancel;
    bool buttonLock = false;  // he has skipped
};

}  // namespace game
