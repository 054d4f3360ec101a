#include "game/ui/kit/InterfaceSounds.h"

#include "engine/objects/Object.h"
#include "engine/touch/Input.h"
#include "engine/touch/PointerEvent.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"
#include "framework/uikit/Window.h"
#include "framework/uikit/WindowNews.h"
#include "game/common/ButtonClickSound.h"
#include "game/common/SoundManager.h"
#include "game/ui/kit/ShownSound.h"

namespace game {

using framework::Window;

// Returns true for a window inside another one, such as the page of a tab. A page needs no sound, because its tab has
// already made one.
static bool IsPage(const Window& window) {
    const engine::Object* above = window.Owner()->Parent();
    return above && above->GetAbove<Window>();
}

void InterfaceSounds::OnStart() {
    engine::Input::Get().onClicking.Connect(this, &InterfaceSounds::Click);
    framework::WindowNews::Get().onOpen.Connect(this, &InterfaceSounds::Open);
    framework::WindowNews::Get().onClose.Connect(this, &InterfaceSounds::Close);
}

void InterfaceSounds::Click(const engine::PointerEvent& event) {
    const engine::Object& touched = *event.pressed;
    if (touched.Get<ButtonClickSound>())
        return;
    const auto* button = touched.Get<engine::Selectable>();
    const auto* toggle = dynamic_cast<const engine::Toggle*>(button);
    if (!toggle && !dynamic_cast<const engine::Button*>(button))
        return;
    SoundManager::Play(!button->Interactable() ? "ui_refused"
                       : !toggle               ? "ui_press"
                       : toggle->group         ? "ui_tab"
                       : toggle->IsOn()        ? "ui_toggle_off"  // this runs before the toggle changes
                                               : "ui_toggle_on");
}

void InterfaceSounds::Open(const Window& window) {
    if (!IsPage(window) && !window.Owner()->Get<ShownSound>())
        SoundManager::Play("ui_open");
}

void InterfaceSounds::Close(const Window& window) {
    if (!IsPage(window))
        SoundManager::Play("ui_close");
}

}  // namespace game
