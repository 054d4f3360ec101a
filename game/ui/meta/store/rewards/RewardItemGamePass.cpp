/*
 * Shows the reward of one battle pass stage and gives it to the player once. AddRewardType
 * collects the rewards and fills the tile; CheckEmptyItem and TryShowGetBtn judge that list, so
 * they belong after it. A click on the tile leads to GetReward, and the flag under SaveKey decides
 * whether the reward is still there to take.
 */
#include "game/ui/meta/store/rewards/RewardItemGamePass.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "engine/translations/TextTable.h"
#include "game/data/MainGameData.h"
#include "game/goods/OfferRewards.h"
#include "game/progress/Saves.h"
#include "game/ui/meta/store/rewards/RewardItem.h"

namespace game {

void RewardItemGamePass::Describe(engine::Archive& archive) {
    archive.Needs("Back", backImage).Needs("Reward", rewardItem).Needs("Taken", getRewardIcon);
    archive.Finds("Bottom", bottomBlock);
}

void RewardItemGamePass::OnStart() {
    // Only a paid reward whose stage isn't reached yet gets the legendary background.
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

// For a unit, count carries the id: Unit with 12 becomes one card of model 12, while Gold with 12
// becomes 12 gold.
static Reward RewardOf(RewardType type, std::int64_t count) {
    switch (type) {
        case RewardType::Gold:
            return {Reward::Gold, 0, count};
        case RewardType::Crystal:
            return {Reward::Crystals, 0, count};
        case RewardType::Unit:
            break;
    }
    return {Reward::Cards, static_cast<int>(count), 1};
}

void RewardItemGamePass::AddRewardType(RewardType rewardType, std::int64_t count) {
    rewardItem->HideButton(true);
    const Reward reward = RewardOf(rewardType, count);
    const bool isUnknown = reward.kind == Reward::Cards && !MainGameData::Get().FindUnitOrBuildingModelById(reward.id);
    // Keeps one reward of each kind: after 100 gold, another 50 gold is ignored, and so is a
    // second unit even if its id differs.
    if (isUnknown || reward.count <= 0 || std::ranges::count(rewards, reward.kind, &Reward::kind) > 0)
        return;
    rewards.push_back(reward);
    const RewardData look = LookOf(reward);
    rewardItem->SetIcon(look.icon);
    // A card leaves the amount alone, so a tile with gold and a unit shows the amount of gold,
    // with both names joined by a space.
    if (reward.kind != Reward::Cards)
        rewardItem->Count = look.count;
    rewardItem->Name += (rewardItem->Name.empty() ? "" : " ") + look.name;
    rewardItem->UpdateInfo();
}

void RewardItemGamePass::CheckEmptyItem() {
    if (!rewards.empty())
        return;
    rewardItem->Name = engine::TextTable::Get().Find("NO_REWARD");
    rewardItem->UpdateInfo();
}

void RewardItemGamePass::TryShowGetBtn() {
    // AddRewardType hides the button each time, so call this after the last reward.
    if (CanTake())
        rewardItem->HideButton(false);
}

bool RewardItemGamePass::CanTake() const {
    // An empty stage can't be taken, so its key is never written.
    return IsComplete && !rewards.empty() && !Saves::Get().GetBoolean(SaveKey());
}

void RewardItemGamePass::GetReward() {
    if (!CanTake())
        return;
    // The flag is set before the rewards are given, so a further call finds CanTake false and
    // gives nothing.
    Saves::Get().PutBoolean(SaveKey(), true);
    OfferRewards::Get().Give(rewards);
    GetRewardStateCheck();
    rewardItem->HideButton(true);
}

}  // namespace game
