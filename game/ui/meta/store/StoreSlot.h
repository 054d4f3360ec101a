#pragma once

#include "engine/objects/Component.h"
#include "game/goods/shop/CardsForSale.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace game {
class PriceButton;

// An offer of several cards of one unit or tower. Each offer can be bought once until the shop draws new ones. If the
// player then has enough cards to create the unit, he can do it here.
class StoreSlot : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Show(const CardsForSale::Slot& next);
    void BuySlot();

private:
    void UpdatePrice();

    CardsForSale::Slot slot{};
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> nameText, countCardText, note;
    engine::Ref<engine::Button> infoButton;
    engine::Ref<PriceButton> price, create;
    engine::Ref<engine::Object> boughtMark;
};

}  // namespace game
