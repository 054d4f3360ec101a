#pragma once

#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"

namespace engine {
class Button;
}

namespace framework {
class ClanPages;
class Fragment;
class FragmentsController;

// Lets the player leave fragments: with a back button if there are others below, or by dragging them to the right. The
// buttons are disabled while the phone's keyboard is visible, so that nobody leaves by mistake. Belongs on the same
// object as the FragmentsController.
class FragmentControls : public engine::Component, public engine::DragHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    engine::Ref<ClanPages> clanPages;

    void SetButtonsActive(bool active);  // false: the player can't leave the fragment with a button or by dragging it

    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;

private:
    FragmentsController& Controller() const;
    void ShowButtons();
    float DraggedRight(const engine::PointerEvent& event) const;
    void CheckButtons();

    engine::Ref<engine::Button> back, close;
    bool isActive = true, withKeyboard = false;
};

}  // namespace framework
