#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/save/alerts/SaveRestoreAlert.h"

namespace engine {
class Button;
class CanvasGroup;
}  // namespace engine

namespace framework {

// Shows SaveRestoreAlert. A second page asks players who want to start over whether they are sure.
class SaveRestoreAlertController : public ClosableAlertController<SaveRestoreAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::CanvasGroup> startGroup, confirmGroup;
    engine::Ref<engine::Button> restoreButton, noThanksButton;
    engine::Ref<engine::Button> startOverButton, cancelButton;

private:
    void ShowPage(engine::CanvasGroup& page, engine::CanvasGroup& other);
};

}  // namespace framework
