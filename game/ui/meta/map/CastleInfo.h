#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace game {
class MetaCastle;

class CastleInfo : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void Show(const MetaCastle& castle);

    engine::Ref<engine::Button> fight;
    engine::Ref<engine::Object> infoButtonContainer;  // the castle's picture moves here while this panel is open

private:
    engine::Ref<engine::Text> textLevel, descText, goldRewardText, crystalRewardText, chestRewardText, cardsRewardText;
    engine::Ref<engine::Object> rewardGoldBlock, rewardCrystalBlock, rewardChestBlock, rewardCardsBlock;
    engine::Ref<engine::Image> rewardChestImage, rewardCardsImage;
};

}  // namespace game
