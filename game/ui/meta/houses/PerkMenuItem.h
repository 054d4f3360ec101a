#pragma once

#include <memory>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "game/goods/Purchase.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {
class IPerk;
class PriceButton;

// One perk in the library: its bonus now and at the next level, and the price in points.
class PerkMenuItem : public engine::Component {
public:
    static Purchase UpgradePerk(const std::shared_ptr<IPerk>& perk);  // the next level, which the player can buy

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void Show(const std::shared_ptr<IPerk>& perk);

    engine::Color descColorText, fullDescColorText;  // fullDescColorText: for a perk at its highest level

private:
    std::shared_ptr<IPerk> shown;
    engine::Ref<engine::Image> icon, fillProgress;
    engine::Ref<engine::Text> descText, lvlText, curParam, futureParam;
    engine::Ref<engine::Object> paramBlock, fullBg, fullLevelBack, fullButton;
    engine::Ref<PriceButton> upgradeButton;
};

}  // namespace game
