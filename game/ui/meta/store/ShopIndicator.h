#pragma once

#include "engine/objects/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {
class Text;
}

namespace game {

// Shines at the shop while something waits there for nothing: a chest, or the present for films that were watched. A
// tap leads there.
class ShopIndicator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    static bool IsAdsBonus();   // enough films
    static bool IsFreeChest();  // its time has come

private:
    engine::Task<> Follow();
    void UpdateIndicator();

    engine::Ref<engine::Object> shineBg, normBg, adsImg, bonusImg, goIndicator;
    engine::Ref<engine::Text> countText;
    engine::Tween tweenShine;  // rests under a window
};

}  // namespace game
