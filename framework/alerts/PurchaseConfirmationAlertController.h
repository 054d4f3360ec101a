/*
 * Declares the view of a PurchaseConfirmationAlert. It overrides OnDestroy as well as OnStart,
 * because an alert that closes without a click must still reach the fail handler.
 */
#pragma once

#include "framework/alerts/GameAlertController.h"
#include "framework/alerts/PurchaseConfirmationAlert.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

class PurchaseConfirmationAlertController : public GameAlertController<PurchaseConfirmationAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override;

    engine::Ref<engine::Button> buy, no;
    engine::Ref<engine::Text> amount, text;
};

}  // namespace framework
