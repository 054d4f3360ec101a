/*
 * Shows rewards as a row of tiles and shrinks the row when it gets too wide. The rewards come from
 * ShowRewards, from an UntakenRewardsAlert in OnStart or from an opened chest, and they gather in
 * rewardData, which ShowRow turns into tiles. Openable chests skip that list and go straight into
 * the row.
 */
#include "game/ui/meta/store/rewards/RewardBlock.h"

#include <algorithm>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "engine/canvas/Extent.h"
#include "engine/canvas/UiRect.h"
#include "engine/data/Log.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/translations/TextTable.h"
#include "framework/uikit/Rows.h"
#include "framework/uikit/Window.h"
#include "game/common/FormatDigits.h"
#include "game/data/MainGameData.h"
#include "game/goods/OfferRewards.h"
#include "game/ui/meta/store/rewards/RewardOpenableChestItem.h"
#include "game/ui/meta/store/rewards/RewardTile.h"

namespace game {

using framework::Window;

RewardBlock* RewardBlock::ShowRewards(std::vector<RewardData> rewards) {
    if (rewards.empty())
        return nullptr;
    auto& block = Window::Open<RewardBlock>("store/Rewards");
    // The window is already open here, but its row is built only in OnStart, which reads this
    // list.
    block.rewardData = std::move(rewards);
    return &block;
}

void RewardBlock::Describe(engine::Archive& archive) { archive.Needs("Rewards", rewardsContainer); }

// The chest item is added under the row's object and not to rewardData, so the row has to be
// fitted again here.
RewardOpenableChestItem& RewardBlock::AddOpenableChestReward(const ChestData& chestData, int chestId) {
    const auto look = engine::Assets::Get().LoadNow<engine::Template>("templates/screens/store/RewardChest");
    auto& item = *engine::Instantiate(look->Root().Get<RewardOpenableChestItem>(), rewardsContainer->Owner());
    item.Initialization(chestData, chestId);
    FitRow();
    return item;
}

// Appends to rewardData and shows the whole list again, so earlier rewards stay in front. Cards
// whose model isn't known are left out, and gold is added only if there is some.
void RewardBlock::ShowChestReward(const OpenedChests& chest) {
    for (const OpenedChests::Cards& cards : chest.FromChest)
        if (MainGameData::Get().FindUnitOrBuildingModelById(cards.idUnit))
            rewardData.push_back(LookOf({Reward::Cards, cards.idUnit, cards.countCards, cards.isNew}));
    if (chest.GoldFromChest > 0)
        rewardData.push_back(LookOf({Reward::Gold, 0, chest.GoldFromChest}));
    ShowRow();
}

void RewardBlock::OnStart() {
    // The cast gives null if there is no alert or one of another type; then the row shows just
    // what the caller put in rewardData.
    if (auto* untaken = dynamic_cast<UntakenRewardsAlert*>(alert.get())) {
        untaken->isShown = true;
        for (const Reward& reward : untaken->rewards)
            try {
                rewardData.push_back(LookOf(reward));
            } catch (const engine::Error&) {  // the player still sees the other rewards
                engine::ReportException("RewardBlock");
            }
    }
    ShowRow();
}

void RewardBlock::ShowRow() {
    rewardsContainer->Show<RewardTile>(rewardData);
    FitRow();
}

// Scales the row down and widens it by the same factor, so it keeps its room on the screen. With a
// width of 1000, a scale of 1 and a wanted width of 1250, the scale becomes 0.8 and the width
// 1250, which again takes up 1000. A second call therefore starts from the same room.
void RewardBlock::FitRow() {
    auto& row = *rewardsContainer->Owner()->Get<engine::UiRect>();
    engine::RebuildNow(row);
    const float room = row.Size().x * row.Owner()->LocalScale().x;
    // The inner limit avoids a division by zero for an empty row, and the outer one keeps a short
    // row from being enlarged.
    const float size = std::min(1.0f, room / std::max(1.0f, engine::Wanted(row, 0).preferred));
    row.SetSize({room / size, row.Size().y});
    row.Owner()->SetLocalScale({size, size});
}

}  // namespace game
