#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
class CanvasGroup;
class LayoutItem;
class UiRect;
}  // namespace engine

namespace framework {

// A block of a list that rolls down to show all that it holds, and up again.
class RollableItem : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnDisable() override { CancelTweenAnimations(); }

    bool IsRolledUp() const { return isRolledUp; }
    void SetRollup(bool isRollup, bool force);  // force: also when it is so already

    virtual void RollDown();
    virtual void RollUp();
    virtual void CancelTweenAnimations();

private:
    void Resize(float height);

    engine::Ref<engine::LayoutItem> layoutElement;
    engine::Ref<engine::Button> rolldownButton, rollupButton;
    engine::Ref<engine::CanvasGroup> rolldownCanvas;
    engine::Ref<engine::UiRect> content;
    float unrolledHeight = 0;  // rolled up
    float rollDownAlpha = 0;   // of the canvas, once it is rolled down
    bool switchButton = false;
    bool isRolledUp = true;
};

}  // namespace framework
