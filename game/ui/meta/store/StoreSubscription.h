#pragma once

#include "game/ui/meta/store/StoreProduct.h"

namespace game {

class StoreSubscription : public StoreProduct {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

protected:
    bool IsBought() const override;

private:
    engine::Ref<engine::Button> termsButton, privacyButton;
};

}  // namespace game
