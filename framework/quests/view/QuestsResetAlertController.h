#pragma once

#include <cstdint>
#include <string>

#include "framework/alerts/AlertController.h"
#include "framework/quests/QuestsResetAlert.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {

// Closes by itself if the quests are replaced while it is open.
class QuestsResetAlertController : public ClosableAlertController<QuestsResetAlert> {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void OnPurchaseRequested();
    void OnSucceeded() { Answer({}); }
    void OnFailed(std::int64_t code, std::string message);

    engine::Ref<engine::Button> buyButton, closeButton;
    engine::Ref<engine::Text> priceLabel;
};

}  // namespace framework
