#pragma once

#include "engine/objects/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {
class Text;
}

namespace game {

// A button in the menu and in the shop. It shines while the free chest or the chest for watching ads can be opened, and
// opens the shop's page of chests.
class ShopIndicator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    static bool IsAdsBonus();   // the chest for watching ads can be opened
    static bool IsFreeChest();  // the free chest for everybody can be opened

private:
    engine::Task<> Follow();
    void UpdateIndicator();

    engine::Ref<engine::Object> shineBg, normBg, adsImg, bonusImg, goIndicator;
    engine::Ref<engine::Text> countText;
    engine::Tween tweenShine;
};

}  // namespace game
