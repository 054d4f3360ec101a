#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/backend/codes/BonusAlert.h"

namespace engine {
class Button;
class Image;
class UiRect;
}  // namespace engine

namespace framework {

// Shows all that a bonus has brought: money, and whatever else the configuration has a view for.
class AwardAlertController : public ClosableAlertController<BonusAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Image> backgroundView;
    engine::Ref<engine::Button> takeButton;
    engine::Ref<engine::UiRect> awardsRoot, gold, crystals;
    engine::Ref<engine::UiRect> others;  // in place of awards for which nobody has a view

private:
    void ShowMoney() const;
    void ShowOthers() const;
};

// The bonus will be there after the next start.
// What comes next need not wait until it has faded.
class BonusRestartAlertController : public ClosableAlertController<BonusRestartAlert> {
public:
    void OnStart() override;
};

}  // namespace framework
