/*
 * Shows a PerksResetAlert with its price and the points to be returned, and answers it when the
 * player confirms.
 */
#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/clans/panels/perks/PerksResetAlert.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace framework {

// The template argument gives Shown() its type, so OnStart can read the fields of PerksResetAlert
// directly.
class PerksResetAlertController : public ClosableAlertController<PerksResetAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Button> confirmButton;
    engine::Ref<engine::Text> upgradeText, pointsText, priceText;
    engine::Ref<engine::Image> currencyView, pointsImage;
};

}  // namespace framework
