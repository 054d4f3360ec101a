/*
 * Keeps the back and close buttons of the top fragment's window in step with the stack. A change
 * of the fragment count leads to ShowButtons, which takes the buttons from the current window,
 * makes a back button where one is needed and leaves it to CheckButtons to enable or disable them.
 * OnUpdate and SetButtonsActive set the two flags that CheckButtons combines. Drags are converted
 * to canvas units and passed on to the current fragment.
 */
#include "framework/screens/FragmentControls.h"

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/touch/PointerEvent.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScreenKeyboard.h"
#include "framework/screens/ClanPages.h"
#include "framework/screens/Fragment.h"
#include "framework/screens/FragmentsController.h"
#include "framework/uikit/Window.h"

namespace framework {

using engine::Button;
using engine::Template;

FragmentsController& FragmentControls::Controller() const { return *Owner()->Get<FragmentsController>(); }

void FragmentControls::Describe(engine::Archive& archive) { archive.Finds("ClanPages", clanPages); }

void FragmentControls::OnStart() {
    Controller().FragmentsCountChanged.Connect(this, [this](int) { ShowButtons(); });
    // The event only reports later changes, so fragments that are already open need this first
    // call.
    ShowButtons();
}

void FragmentControls::ShowButtons() {
    Fragment* current = Controller().CurrentFragment();
    if (clanPages && clanPages->Owner()->IsActiveSelf())
        clanPages->ShowAround(current);
    if (!current)
        return;
    Window& window = *Window::Of(*current);
    close = window.closeButton;
    // Runs once per window, as backButton is set afterwards; this also keeps the close button from
    // being connected to CloseAll twice. With a single fragment there is nothing to go back to.
    if (!window.backButton && window.panel && Controller().FragmentsCount() > 1) {
        const auto look = engine::Assets::Get().LoadNow<Template>("templates/kit/PageBack");
        window.backButton = engine::Instantiate(&look->Root(), window.panel->Owner())->Get<Button>();
        window.backButton->onClick.Connect(this, [this] { Controller().BackRequest(); });
        if (close)
            close->onClick.Connect(this, [this] { Controller().CloseAll(); });
    }
    back = window.backButton;
    CheckButtons();
}

void FragmentControls::CheckButtons() {
    for (const engine::Ref<Button>& button : {back, close})
        if (button)
            button->SetInteractable(isActive && !withKeyboard);
}

void FragmentControls::SetButtonsActive(bool active) {
    isActive = active;
    CheckButtons();
}

void FragmentControls::OnUpdate() {
    const engine::ScreenKeyboard& keyboard = engine::ScreenKeyboard::Get();
    // Compares with the last state, so the buttons are touched only when the keyboard appears or
    // goes.
    if (const bool now = keyboard.supported && keyboard.visible; now != withKeyboard) {
        withKeyboard = now;
        CheckButtons();
    }
}

float FragmentControls::DraggedRight(const engine::PointerEvent& event) const {
    const engine::Ref<engine::Canvas> canvas = engine::Canvas::Above(*Owner());
    // For example, a press at x = 100 dragged to 300 with a scale of 2 gives 100. Drags to the
    // left give negative values.
    return canvas ? (event.position.x - event.pressPosition.x) / canvas->Scale() : 0;
}

void FragmentControls::OnDrag(engine::PointerEvent& event) {
    if (Fragment* current = Controller().CurrentFragment(); current && isActive)
        current->OnDrag(DraggedRight(event));
}

void FragmentControls::OnEndDrag(engine::PointerEvent& event) {
    if (Fragment* current = Controller().CurrentFragment(); current && isActive)
        current->OnEndDrag(DraggedRight(event));
}

}  // namespace framework
