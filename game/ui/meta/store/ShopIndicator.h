#pragma once

#include "engine/objects/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {
class Text;
}

namespace game {

// Shines beside the shop while something free waits there: a chest, or the reward for watching enough ads. A tap opens
// the shop's page of chests.
class ShopIndicator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    static bool IsAdsBonus();   // the player has watched enough ads for the reward
    static bool IsFreeChest();  // a free chest is ready to be opened

private:
    engine::Task<> Follow();
    void UpdateIndicator();

    engine::Ref<engine::Object> shineBg, normBg, adsImg, bonusImg, goIndicator;
    engine::Ref<engine::Text> countText;
    engine::Tween tweenShine;  // paused while a window covers the indicator
};

}  // namespace game
