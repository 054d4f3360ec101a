#pragma once

#include <cstdint>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

// The price on a button that sells something: its plate changes colour while the player cannot pay.
class PriceButtonView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    void SetPrice(std::int64_t price);
    void NotEnoughMoney(bool isNotEnough);

    engine::Ref<engine::Image> imgBackPrice;  // may be missing
    engine::Ref<engine::Text> priceUpgradeText;
    engine::Color colorNotEnoughPrice{1, 0.35f, 0.3f}, colorNormBackPrice;
};

}  // namespace game
