#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/objects/Component.h"
#include "game/goods/shop/RtsOffer.h"
#include "game/goods/shop/RtsOfferReward.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {
class OfferShopItem;
}

namespace game {

class OfferScreen : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    std::string offerId;  // set it before the window's first frame
    void BuyOffer();

protected:
    virtual void Show(const RtsOfferReward& reward) = 0;

    virtual void OnBuyOffer() {}  // called when the player has bought the offer and the window has closed
    static std::vector<Reward> RewardsOf(const RtsOfferReward& reward, Reward::Kind kind);

private:
    void ShowPrice();

    std::shared_ptr<framework::OfferShopItem> shopItem;
    engine::Subscription priceNews;
    engine::Ref<engine::Text> textNameOffer, textTime, textDiscount, textPrice, textPriceDiscount;
    engine::Ref<engine::Button> buyButton;
    engine::Ref<engine::Object> timer, discount;
};

std::int64_t OfferTimeLeft(const std::string& id);  // in seconds; 0 if the offer isn't running any more
std::string OfferTimeText(const std::string& id);

}  // namespace game
