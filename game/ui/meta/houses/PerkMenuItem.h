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

class PerkMenuItem : public engine::Component {
public:
    static Purchase UpgradePerk(const std::shared_ptr<IPerk>& perk);

    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void Show(const std::shared_ptr<IPerk>& perk);

    engine::Color descColorText, fullDescColorText;

private:
    std::shared_ptr<IPerk> shown;
    engine::Ref<engine::Image> icon, fillProgress;
    engine::Ref<engine::Text> descText, lvlText, curParam, futureParam;
    engine::Ref<engine::Object> paramBlock, fullBg, fullLevelBack, fullButton;
    engine::Ref<PriceButton> upgradeButton;
};

}  // namespace game
