/*
 * Declares the panel that offers messages or a subscription; Describe has to fill the references
 * before OnCreate uses them.
 */
#pragma once

#include "framework/clans/panels/widgets/BottomPanelController.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace framework {

class GlobalChatBuyController : public BottomPanelController {
public:
    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    void OpenPanel(foundation::Block<> onClose) override;
    // Only changes the two texts; the price charged comes from the config of GlobalChat.
    void SetBuyInfo(int msgCount, int currencyCount);

private:
    engine::Task<> OnBuyButtonClicked();
    void OnSubscriptionButtonClicked();
    // Shared by both purchases.
    void OnBuyFail(std::int64_t code, std::string message);

    engine::Ref<engine::Button> buyButton, subscriptionButton, cross;
    engine::Ref<engine::Text> buyButtonCurrencyCountText, buyMessagesCountText;
    engine::Ref<engine::Image> currencyIcon;
};

}  // namespace framework
