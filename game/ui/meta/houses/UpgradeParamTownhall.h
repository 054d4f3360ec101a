#pragma once

#include "engine/objects/Component.h"
#include "game/ui/meta/houses/TownHall.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class IGameMessage;
class PriceButton;

// One strength of the castle, with its next upgrade or the reason why that is locked.
class UpgradeParamTownhall : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void Show(const TownHall::Strength& strength);
    UpgradableParam Param() const { return strength.param; }
    engine::Object* UpgradeButton() const;

private:
    void CheckPriceEnough(const IGameMessage& message);

    TownHall::Strength strength{};
    engine::Ref<engine::Image> icon;
    engine::Ref<engine::Text> nameText, levelText, value, futureValue, notAvailableText;
    engine::Ref<engine::Object> future, notAvailableObj;
    engine::Ref<PriceButton> upgrade;
};

}  // namespace game
