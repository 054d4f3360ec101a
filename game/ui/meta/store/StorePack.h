#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "game/ui/meta/store/StoreMenu.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class PriceButton;
class StoreItem;

// So much gold for crystals, or so many crystals for real money.
class StorePack : public engine::Component {
public:
    struct Pack {
        CurrencyType type;  // that it gives
        const StoreItem* itemModel;
        int place = 1;  // among those of its type, from 1 on
        int bonus = 0;  // percent more for the money than the first gives

        bool IsReal() const;
        std::string Iap() const;  // of those for real money
        double Worth() const;     // for one crystal or dollar
    };

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Show(const Pack& next);
    CurrencyType Type() const { return pack.type; }
    void Buy();

private:
    void BuyGold();
    static void LetFly(engine::Ref<StorePack> bought);  // to the counter

    Pack pack{};
    engine::Subscription priceNews;
    engine::Ref<engine::Text> valueText, priceText, bonusText;
    engine::Ref<engine::Image> icon;
    engine::Ref<PriceButton> price;
    engine::Ref<engine::Object> moneyIcon, bonus;
};

}  // namespace game
