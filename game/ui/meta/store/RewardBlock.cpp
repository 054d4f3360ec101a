/*
 * Opens a window of rewards and turns its data into tiles. ShowRewards passes the finished data to
 * the window, and OnStart builds one row of RewardTile from it. The block can also stand inside
 * another screen, which then fills rewardData itself.
 */
#include "game/ui/meta/store/RewardBlock.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "engine/objects/Template.h"
#include "engine/translations/TextTable.h"
#include "framework/uikit/Rows.h"
#include "framework/uikit/Window.h"
#include "game/common/FormatDigits.h"
#include "game/data/MainGameData.h"
#include "game/flow/shop/OfferRewards.h"
#include "game/ui/meta/store/RewardOpenableChestItem.h"
#include "game/ui/meta/store/RewardTile.h"

namespace game {

using framework::Window;

RewardBlock* RewardBlock::ShowRewards(std::vector<RewardData> rewards) {
    // Opens no window for an empty list, so callers must be ready for a null result.
    if (rewards.empty())
        return nullptr;
    auto& block = Window::Open<RewardBlock>("store/Rewards");
    // The data arrives after Open has returned, so it has to be in place before OnStart reads it.
    // Data set after that would not appear until the rows are shown again.
    block.rewardData = std::move(rewards);
    return &block;
}

void RewardBlock::Describe(engine::Archive& archive) { archive.Needs("Rewards", rewardsContainer); }

RewardOpenableChestItem& RewardBlock::AddOpenableChestReward(const ChestData& chestData, int chestId) {
    const auto look = engine::Assets::Get().LoadNow<engine::Template>("templates/screens/store/RewardChest");
    auto& item = *engine::Instantiate(look->Root().Get<RewardOpenableChestItem>(), rewardsContainer->Owner());
    item.Initialization(chestData, chestId);
    return item;
}

void RewardBlock::OnStart() { rewardsContainer->Show<RewardTile>(rewardData); }

}  // namespace game
