/*
 * Shows one step of the game pass and pays out its gold and crystals once. AddRewardType collects
 * the rewards and builds the combined text; CheckEmptyItem and TryShowGetBtn then judge by that
 * list, so they belong after the last reward is added. Whether the step was taken is kept in Saves
 * under SaveKey, which the display and the payment both check.
 */
#include "game/ui/meta/store/RewardItemGamePass.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "game/common/FormatDigits.h"
#include "game/data/MainGameData.h"
#include "game/flow/CrystalController.h"
#include "game/flow/MetaMoneyController.h"
#include "game/flow/Saves.h"
#include "game/ui/meta/store/RewardItem.h"

namespace game {

void RewardItemGamePass::Describe(engine::Archive& archive) {
    archive.Needs("Back", backImage).Needs("Reward", rewardItem).Needs("Taken", getRewardIcon);
    archive.Finds("Bottom", bottomBlock);
}

void RewardItemGamePass::OnStart() {
    // IsFree and IsComplete are read here once, so they must be set before the object starts.
    const char* back = IsFree || IsComplete ? "sprites/kit/tile_common" : "sprites/kit/tile_legendary";
    backImage->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(back);
    if (bottomBlock)
        bottomBlock->SetActive(!IsFree);
    rewardItem->OnClick.Connect(this, &RewardItemGamePass::GetReward);
    GetRewardStateCheck();
}

void RewardItemGamePass::GetRewardStateCheck() {
    const bool isTaken = Saves::Get().GetBoolean(SaveKey());
    getRewardIcon->SetActive(isTaken);
    rewardItem->Owner()->SetActive(!isTaken);
}

void RewardItemGamePass::AddRewardType(RewardType rewardType, std::int64_t count) {
    // The button stays hidden while rewards are added; TryShowGetBtn brings it back.
    rewardItem->HideButton(true);
    const bool isNew =
        std::none_of(rewards.begin(), rewards.end(), [&](const auto& reward) { return reward.first == rewardType; });
    // One reward of each type is kept, so a second Gold is dropped and not added to the first. For
    // a Unit, count is the unit's id, which is why 0 is allowed there but means nothing to give
    // for money.
    if (!isNew || count < 0 || (count == 0 && rewardType != RewardType::Unit))
        return;
    rewards.emplace_back(rewardType, count);
    std::string name;
    if (rewardType == RewardType::Unit) {
        if (const auto* unit = MainGameData::Get().FindUnitOrBuildingModelById(static_cast<int>(count))) {
            rewardItem->SetIcon(unit->cardIcon);
            name = unit->GetNameFromLocale();
        }
    } else {
        const bool isGold = rewardType == RewardType::Gold;
        rewardItem->SetIcon(isGold ? "sprites/icons/gold" : "sprites/icons/crystal");
        rewardItem->Count = FormatDigits::Format(count);
        name = engine::TextTable::Get().Find(isGold ? "GOLD" : "CRYSTAL");
    }
    // Names are joined with a space, while the icon and the count are those of the reward added
    // last. Gold and then Crystal gives both names beside the crystal icon.
    rewardItem->Name += (rewardItem->Name.empty() ? "" : " ") + name;
    rewardItem->UpdateInfo();
}

void RewardItemGamePass::CheckEmptyItem() {
    if (!rewards.empty())
        return;
    rewardItem->Name = engine::TextTable::Get().Find("NO_REWARD");
    rewardItem->UpdateInfo();
}

void RewardItemGamePass::TryShowGetBtn() {
    if (!rewards.empty() && !Saves::Get().GetBoolean(SaveKey()))
        rewardItem->HideButton(false);
}

void RewardItemGamePass::GetReward() {
    // Checked again here, because a click can still arrive after the reward was taken.
    if (rewards.empty() || Saves::Get().GetBoolean(SaveKey()))
        return;
    // The step is marked before the money is added, so anything that reacts to the new balance
    // already finds it taken. Save follows once, after the loop.
    Saves::Get().PutBoolean(SaveKey(), true);
    for (const auto& [type, count] : rewards)
        if (type == RewardType::Gold)
            MetaMoneyController::Get().Add(count);
        else if (type == RewardType::Crystal)
            CrystalController::Get().Add(count);
    Saves::Get().Save();
    GetRewardStateCheck();
    rewardItem->HideButton(true);
}

}  // namespace game
