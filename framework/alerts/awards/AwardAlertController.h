#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/backend/codes/BonusAlert.h"

namespace engine {
class Button;
class Image;
class UiRect;
}  // namespace engine

namespace framework {

class AwardAlertController : public ClosableAlertController<BonusAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Image> backgroundView;
    engine::Ref<engine::Button> takeButton;
    engine::Ref<engine::UiRect> awardsRoot, gold, crystals;
    engine::Ref<engine::UiRect> others;  // shown if the bonus has neither money nor a reward with a view

private:
    void ShowMoney() const;
    void ShowOthers() const;
};

class BonusRestartAlertController : public ClosableAlertController<BonusRestartAlert> {
public:
    void OnStart() override;
};

}  // namespace framework
