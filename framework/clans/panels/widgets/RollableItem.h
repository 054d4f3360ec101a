#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
class CanvasGroup;
class LayoutItem;
class UiRect;
}  // namespace engine

namespace framework {

class RollableItem : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;
    void OnDisable() override { CancelTweenAnimations(); }

    bool IsRolledUp() const { return isRolledUp; }
    // force: repeats the animation even if the item is already in this state.
    void SetRollup(bool isRollup, bool force);

    virtual void RollDown();
    virtual void RollUp();
    virtual void CancelTweenAnimations();

private:
    void Resize(float height);

    engine::Ref<engine::LayoutItem> layoutElement;
    engine::Ref<engine::Button> rolldownButton, rollupButton;
    engine::Ref<engine::CanvasGroup> rolldownCanvas;
    engine::Ref<engine::UiRect> content;
    float unrolledHeight = 0;  // the height when it is rolled up
    float rollDownAlpha = 0;   // the opacity of rolldownCanvas when it is rolled down
    bool switchButton = false;
    bool isRolledUp = true;
};

}  // namespace framework
