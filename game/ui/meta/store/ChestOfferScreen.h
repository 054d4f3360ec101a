/*
 * Declares an offer screen for a chest, which extends OfferScreen with a chest skeleton and
 * separate containers and texts for gold and crystals.
 */
#pragma once

#include "game/ui/meta/store/OfferScreen.h"

namespace engine {
class Skeleton;
}

namespace game {

class ChestOfferScreen : public OfferScreen {
public:
    void Describe(engine::Archive& archive) override;

protected:
    void Show(const RtsOfferReward& reward) override;

private:
    engine::Ref<engine::Object> goldRewardContainer, crystalRewardContainer, leftPlus, rightPlus;
    engine::Ref<engine::Text> goldRewardText, crystalRewardText;
    engine::Ref<engine::Skeleton> chestSpine;
};

}  // namespace game
