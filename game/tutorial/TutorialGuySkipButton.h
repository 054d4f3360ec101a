#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class UiRect;
struct PointerEvent;
}  // namespace engine

namespace game {

class TutorialGuySkipButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    // Offset from the upper right corner, or from the upper left one if x is above 0.
    void MoveButton(engine::Vec2 position);

    void ShowSkipAlert();
    void HideSkipAlert();
    void AcceptSkip();

    static void SkipLessons();                               // ends the tutorial and opens the menu, even from a battle
    static bool IsAsking();                                  // true while the player must confirm; lessons wait then
    static bool IsUnder(const engine::PointerEvent& touch);  // true if the touch is on the button or its question

private:
    void Ask(bool isShown);

    engine::Ref<engine::UiRect> skipButton;
    engine::Ref<engine::Object> skipAlert;
    engine::Ref<engine::Button> accept, cancel;
    bool buttonLock = false;
};

}  // namespace game
