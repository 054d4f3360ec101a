#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/save/alerts/SaveItem.h"
#include "framework/save/alerts/SaveSelectAlert.h"

namespace engine {
class Button;
class CanvasGroup;
class UiRect;
}  // namespace engine

namespace framework {

// The player's answer is reported when the alert has closed.
class SaveSelectAlertController : public ClosableAlertController<SaveSelectAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override;

    engine::Ref<SaveItem> inDevice, onCloud;
    engine::Ref<engine::Button> continueButton, cancelButton;
    engine::Ref<engine::CanvasGroup> titleGroup, buttonsGroup;
    engine::Ref<engine::UiRect> itemsRoot;
    // The vertical position of the two saves: while there are no buttons below them, and while there are.
    float itemsRootStartPos = -44, itemsRootAfterPos = 38;

private:
    void Select(SaveItem* item);

    engine::Ref<SaveItem> selected;
    bool isAnswered = false;
};

}  // namespace framework
