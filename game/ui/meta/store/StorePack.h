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

// An amount of gold for crystals, or of crystals for real money.
class StorePack : public engine::Component {
public:
    struct Pack {
        CurrencyType type;  // the currency that the player gets
        const StoreItem* itemModel;
        int place = 1;  // the pack's position among those of the same currency; the first is 1
        int bonus = 0;  // how much more the pack gives for the same money than the first pack, in percent

        bool IsReal() const;
        std::string Iap() const;  // only for packs that cost real money
        double Worth() const;     // how much the player gets for one crystal or dollar
    };

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void Show(const Pack& next);
    CurrencyType Type() const { return pack.type; }
    void Buy();

private:
    void BuyGold();
    static void ShowIncome(engine::Ref<StorePack> bought);

    Pack pack{};
    engine::Subscription priceNews;
    engine::Ref<engine::Text> valueText, priceText, bonusText;
    engine::Ref<engine::Image> icon;
    engine::Ref<PriceButton> price;
    engine::Ref<engine::Object> moneyIcon, bonus;
};

}  // namespace game
