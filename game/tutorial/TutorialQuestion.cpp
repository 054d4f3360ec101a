#include "game/tutorial/TutorialQuestion.h"

#include "engine/base/Archive.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/uikit/Window.h"
#include "game/tutorial/TutorialGuySkipButton.h"

namespace game {

void TutorialQuestion::Describe(engine::Archive& archive) { archive.Needs("Skip", skip).Needs("Learn", learn); }

void TutorialQuestion::OnStart() {
    framework::Window* window = framework::Window::Of(*this);
    learn->onClick.Connect(window, &framework::Window::Close);
    skip->onClick.Connect(this, [window] {
        window->Close();
        TutorialGuySkipButton::SkipLessons();
    });
}

}  // namespace game
