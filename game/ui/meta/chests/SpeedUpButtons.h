#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Image;
struct Sprite;
class Text;
}  // namespace engine

namespace game {
class AdsLoadButton;

// The buttons that speed up a chest: the player pays crystals, or watches an ad. Subscribers needn't watch the ad.
class SpeedUpButtons : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

    int place = -1;             // the place of the chest to speed up, or -1
    engine::Event<> OnSpeedUp;  // raised after a speed-up, and when the player is led to the shop for more crystals

private:
    void SpeedUp();
    void SpeedUpAds();
    void SpeedUpSub();

    std::shared_ptr<const engine::Sprite> spriteAdsButton, spriteLockAds;
    engine::Ref<AdsLoadButton> AdsButton;
    engine::Ref<engine::Button> SubButton, crystals;
    engine::Ref<engine::Image> backAdsButton, backSubButton;
    engine::Ref<engine::Text> textAdsTime, textAdsCount, textSub, priceSpeedUp;
};

}  // namespace game
