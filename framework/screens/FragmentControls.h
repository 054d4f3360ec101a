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

// Beside the FragmentsController: a way back from fragments that lie on others, and a finger that pulls them away.
// While the phone's keyboard covers half of the screen, nobody leaves by mistake.
class FragmentControls : public engine::Component, public engine::DragHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    engine::Ref<ClanPages> clanPages;  // in the clans' own window there is none

    void SetButtonsActive(bool active);  // off: a fragment must not be left now

    void OnDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;

private:
    FragmentsController& Controller() const;
    void ShowButtons();
    float Pulled(const engine::PointerEvent& event) const;  // to the right, in canvas units
    void CheckButtons();

    engine::Ref<engine::Button> back, close;  // of the current fragment
    bool isActive = true, withKeyboard = false;
};

}  // namespace framework
