#pragma once

#include "engine/objects/Component.h"
#include "foundation/BigInteger.h"

namespace engine {
class Text;
}

namespace game {

// Shows the price on a button. A red plate lies behind the price while the player can't pay it.
class PriceButtonView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetPrice(const foundation::BigInteger& price);
    void NotEnoughMoney(bool isNotEnough);

private:
    engine::Ref<engine::Object> imgBackPrice;
    engine::Ref<engine::Text> priceUpgradeText;
};

}  // namespace game
