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

// One offer in its window: what is in it, for how much, and how long it stands.
class OfferScreen : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    std::string offerId;  // set before its first frame
    void BuyOffer();

protected:
    virtual void Show(const RtsOfferReward& reward) = 0;

    virtual void OnBuyOffer() {}  // the player has it, and the window has closed
    static std::vector<Reward> RewardsOf(const RtsOfferReward& reward, Reward::Kind kind);

private:
    void ShowPrice();

    std::shared_ptr<framework::OfferShopItem> shopItem;
    engine::Subscription priceNews;  // the store may tell it later
    engine::Ref<engine::Text> textNameOffer, textTime, textDiscount, textPrice, textPriceDiscount;
    engine::Ref<engine::Button> buyButton;
    engine::Ref<engine::Object> timer, discount;
};

std::int64_t OfferTimeLeft(const std::string& id);  // seconds; 0: it does not run any more
std::string OfferTimeText(const std::string& id);   // some wait for a month

}  // namespace game
