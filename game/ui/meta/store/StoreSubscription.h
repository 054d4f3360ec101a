/*
 * A product page for a subscription, which counts as bought only while ShopUtil reports the player
 * as subscribed, so it is offered again afterwards.
 */
#pragma once

#include "game/ui/meta/store/StoreProduct.h"

namespace game {

class StoreSubscription : public StoreProduct {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void ShowTermsOfUse();
    void ShowPrivacyPolicy();
    void RestoreSubscription();

protected:
    bool IsBought() const override;

private:
    engine::Ref<engine::Button> termsButton, privacyButton;
    engine::Ref<engine::Button> restoreSubContainer;
};

}  // namespace game
