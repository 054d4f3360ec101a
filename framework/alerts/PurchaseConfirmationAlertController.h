#pragma once

#include "framework/alerts/AlertController.h"
#include "framework/alerts/PurchaseConfirmationAlert.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

class PurchaseConfirmationAlertController : public ClosableAlertController<PurchaseConfirmationAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnDestroy() override;

    engine::Ref<engine::Button> buy, no;
    engine::Ref<engine::Text> amount;
};

}  // namespace framework
