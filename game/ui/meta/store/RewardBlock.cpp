#include "game/ui/meta/store/RewardBlock.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "framework/uikit/Rows.h"
#include "framework/uikit/Window.h"
#include "game/common/FormatDigits.h"
#include "game/data/MainGameData.h"
#include "game/flow/shop/OfferRewards.h"
#include "game/ui/meta/store/RewardTile.h"

namespace game {

using framework::Window;

RewardBlock* RewardBlock::ShowRewards(std::vector<RewardData> rewards) {
    if (rewards.empty())
        return nullptr;
    auto& block = Window::Open<RewardBlock>("store/Rewards");
    block.rewardData = std::move(rewards);
    return &block;
}

RewardBlock* RewardBlock::ShowChest() {
    const OfferRewards& chest = OfferRewards::Get();
    std::vector<RewardData> rewards;
    if (chest.GoldFromChest > 0)
        rewards.push_back(
            {engine::TextTable::Get().Find("GOLD"), FormatDigits::Format(chest.GoldFromChest), "sprites/store/gold_1"});
    for (const ItemFromChest& item : chest.FromChest)
        if (const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(item.idUnit))
            rewards.push_back({model->GetNameFromLocale(), "x" + std::to_string(item.countCards), model->cardIcon});
    return ShowRewards(std::move(rewards));
}

void RewardBlock::Describe(engine::Archive& archive) { archive.Needs("Rewards", rewardsContainer); }

void RewardBlock::OnStart() { rewardsContainer->Show<RewardTile>(rewardData); }

}  // namespace game
