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
    void GetMoney();
    void GetMoneyX2();
    static bool CheckUpgradePrice();
    int News() const override;

    std::shared_ptr<const engine::Sprite> normFillSprite, fullFillSprite;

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
    engine::Ref<AdsLoadButton> getTwiceButton;
};

}  // namespace game
