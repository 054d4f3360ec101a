#pragma once

#include <cstdint>

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Text;
}  // namespace engine

namespace framework {
class Window;
}

namespace game {
class AdsLoadButton;

// After a victory, offers to double the battle's gold for watching an ad.
class AdReward : public engine::Component {
public:
    static framework::Window* ShowAdReward(std::int64_t bonusGold);

    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    void ShowAd();
    void CancelAd();

private:
    std::int64_t adBonusGold = 0;
    bool isStartShowAds = false;
    engine::Ref<engine::Text> adText;
    engine::Ref<AdsLoadButton> adsButton;
    engine::Ref<engine::Button> cancel;
};

}  // namespace game
