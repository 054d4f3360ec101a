#include "game/ui/meta/store/RewardBlock.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/objects/Pick.h"
#include "framework/uikit/Rows.h"
#include "framework/uikit/Window.h"
#include "game/data/MainGameData.h"
#include "game/ui/meta/store/RewardTile.h"

namespace game {

using framework::Window;

void RewardBlock::ShowRewards(std::vector<RewardData> rewards) {
    if (!rewards.empty())
        Window::Open<RewardBlock>("store/Rewards").rewardData = std::move(rewards);
}

std::vector<RewardBlock::RewardData> RewardBlock::CardsOf(const std::vector<ItemFromChest>& items) {
    std::vector<RewardData> cards;
    for (const ItemFromChest& item : items)
        if (const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(item.idUnit))
            cards.push_back({model->GetNameFromLocale(), "x" + std::to_string(item.countCards), model->cardIcon});
    return cards;
}

void RewardBlock::Describe(engine::Archive& archive) { archive.Needs("Rewards", rewardsContainer); }

void RewardBlock::OnStart() { rewardsContainer->Show<RewardTile>(rewardData); }

}  // namespace game
