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

// The gold mine's window: the player collects its gold here, and upgrades its speed and capacity.
class OfflineCraftMenu : public engine::Component, public framework::HasNews {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;
    void GetMoney();                  // gives the player the mine's gold
    void GetMoneyX2();                // gives the double amount for watching an ad
    static bool CheckUpgradePrice();  // true if the player can pay for the next level
    int News() const override;        // Counts a full mine, and a next level that the player can pay for.

    std::shared_ptr<const engine::Sprite> normFillSprite, fullFillSprite;  // sprites of the bar

private:
    void ShowLevel();

    engine::Ref<engine::Text> levelText, craftInHour, craftInTime, craftInTimeFuture, capacity, capacityFuture,
        textCraft;
    // arrows and values of the next level; hidden at the highest level
    std::array<engine::Ref<engine::Object>, 4> future;
    engine::Ref<engine::Object> best, maxFill;
    engine::Ref<engine::Image> fillImg;
    engine::Ref<PriceButton> upgrade;
    engine::Ref<engine::Button> getButton;
    engine::Ref<AdsLoadButton> getTwiceButton;  // the button that gives the double amount for watching an ad
};

}  // namespace game
