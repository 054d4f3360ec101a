/*
 * An offer screen for a chest that may come with gold, crystals or both.
 */
#pragma once

#include "game/data/chests/ArenaChestCycle.h"
#include "game/ui/meta/store/offers/OfferScreen.h"

namespace engine {
class Button;
class Skeleton;
}  // namespace engine

namespace game {

class ChestOfferScreen : public OfferScreen {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void ClickInfo();

protected:
    void Show(const RtsOfferReward& reward) override;

private:
    engine::Ref<engine::Object> goldRewardContainer, crystalRewardContainer, leftPlus, rightPlus;
    engine::Ref<engine::Text> goldRewardText, crystalRewardText;
    engine::Ref<engine::Skeleton> chestSpine;
    engine::Ref<engine::Button> infoButton;
    // Set by Show and read by ClickInfo. If the offer contains no chest, it stays Gold and the
    // info window is opened for that type.
    ArenaChestCycle chestReward = ArenaChestCycle::Gold;
};

}  // namespace game
