#pragma once

#include <array>
#include <memory>

#include "engine/objects/Component.h"
#include "framework/uikit/HasNews.h"

namespace engine {
class Button;
class Image;
struct Sprite;
class Text;
}  // namespace engine

namespace game {
class AdsLoadButton;
class PriceButton;

// The gold mine from within: what it holds is taken here, and it learns to dig faster and to hold more.
class OfflineCraftMenu : public engine::Component, public framework::HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;
    void GetMoney();
    void GetMoneyX2();                // after a film
    static bool CheckUpgradePrice();  // the next level can be paid for
    int News() const override;        // it is full; the next level can be paid for

    std::shared_ptr<const engine::Sprite> normFillSprite, fullFillSprite;  // of the bar

private:
    void ShowLevel();

    engine::Ref<engine::Text> levelText, craftInHour, craftInTime, craftInTimeFuture, capacity, capacityFuture,
        textCraft;
    std::array<engine::Ref<engine::Object>, 4> future;  // arrows and values, while there is a next level
    engine::Ref<engine::Object> best, maxFill;
    engine::Ref<engine::Image> fillImg;
    engine::Ref<PriceButton> upgrade;
    engine::Ref<engine::Button> getButton;
    engine::Ref<AdsLoadButton> getTwiceButton;  // after a film
};

}  // namespace game
