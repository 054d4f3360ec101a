/*
 * Fills an offer screen for a chest with gold and crystals beside it. OfferScreen::OnStart calls
 * Show, which adds up the money, sets up the chest's skeleton and keeps its type in chestReward
 * for ClickInfo.
 */
#include "game/ui/meta/store/offers/ChestOfferScreen.h"

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Skeleton.h"
#include "engine/motion/SkeletonData.h"
#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "game/common/FormatDigits.h"
#include "game/data/MainGameData.h"
#include "game/data/chests/ChestsData.h"
#include "game/goods/OfferRewards.h"
#include "game/ui/meta/alerts/TopUiAlerts.h"

namespace game {

void ChestOfferScreen::Describe(engine::Archive& archive) {
    OfferScreen::Describe(archive);
    archive.Needs("Gold", goldRewardContainer).Needs("Crystals", crystalRewardContainer);
    archive.Needs("Gold/Amount", goldRewardText).Needs("Crystals/Amount", crystalRewardText);
    archive.Needs("LeftPlus", leftPlus).Needs("RightPlus", rightPlus).Needs("Chest", chestSpine);
    archive.Needs("Info", infoButton);
}

void ChestOfferScreen::OnStart() {
    infoButton->onClick.Connect(this, &ChestOfferScreen::ClickInfo);
    // Comes last because it may call Show or close the window, and the info button is connected by
    // then.
    OfferScreen::OnStart();
}

void ChestOfferScreen::ClickInfo() {
    TopUiAlerts::Get()->ShowInfoChestAlert(static_cast<int>(GetChestIdByType(chestReward)));
}

void ChestOfferScreen::Show(const RtsOfferReward& reward) {
    // Adds up all rewards of one kind, so 100 and 250 gold appear as 350. A kind that the offer
    // lacks gives 0, which hides its amount together with the plus sign next to it.
    const auto amountOf = [&](Reward::Kind kind) {
        std::int64_t sum = 0;
        for (const Reward& one : RewardsOf(reward, kind))
            sum += one.count;
        return sum;
    };
    const std::int64_t gold = amountOf(Reward::Gold), crystals = amountOf(Reward::Crystals);
    goldRewardContainer->SetActive(gold > 0);
    leftPlus->SetActive(gold > 0);
    goldRewardText->text = FormatDigits::Format(gold);
    crystalRewardContainer->SetActive(crystals > 0);
    rightPlus->SetActive(crystals > 0);
    crystalRewardText->text = FormatDigits::Format(crystals);
    // If an offer has several chests, the last one decides both the picture and the info window.
    for (const Reward& chest : RewardsOf(reward, Reward::Chest)) {
        chestReward = static_cast<ArenaChestCycle>(chest.id);
        const ChestData& look = MainGameData::Get().chestsData->GetChestDataByType(chestReward);
        chestSpine->data = engine::Assets::Get().LoadNow<engine::SkeletonData>(look.spine);
        chestSpine->clip = look.defaultAnimation;
        // Has to follow the new data and clip, so that the skeleton starts from them.
        chestSpine->Reset();
    }
}

}  // namespace game
