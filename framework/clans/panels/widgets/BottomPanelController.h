#pragma once

#include <memory>
#include <vector>

#include "engine/objects/Component.h"
#include "foundation/Block.h"
#include "framework/uikit/BackKey.h"

namespace engine {
class Button;
class CanvasGroup;
class LayoutItem;
class UiRect;
}  // namespace engine

namespace framework {

class BottomPanelController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    virtual void ClosePanel();
    virtual void OpenPanel(foundation::Block<> onClose);  // onClose is called when the panel begins to close
    bool PanelIsOpen() const { return panelIsOpen; }

protected:
    virtual void PostOpenPanelRoutine() {}
    virtual void PostClosePanelRoutine() {}

    float transitionTime = 0.2f;  // seconds that the panel needs to open or close

private:
    void Slide(bool in);
    void MoveTo(float share);  // 0: below the screen, 1: open

    // active while the panel is visible, even in part; by default the panel's own object
    engine::Ref<engine::Object> panelRoot;
    engine::Ref<engine::CanvasGroup> backgroundCanvasGroup, contentCanvasGroup;
    engine::Ref<engine::UiRect> panelContent;
    // Grows while the panel opens, so that the surrounding layout makes room for it; may be null.
    engine::Ref<engine::LayoutItem> layoutElement;
    float closedHeight = 0, openedHeight = 0;
    std::vector<engine::Ref<engine::Button>> closeButtons;

    foundation::Block<> onClose;
    std::unique_ptr<BackKey> backKey;
    bool panelIsOpen = false;
    float shown = 0, place = 0;
};

}  // namespace framework
