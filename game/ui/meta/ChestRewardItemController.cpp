#include "game/ui/meta/ChestRewardItemController.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Pick.h"
#include "engine/picture/Sprite.h"
#include "framework/quests/QuestConfig.h"
#include "game/data/MainGameData.h"
#include "game/data/chests/ChestsData.h"

namespace game {

void ChestRewardItemController::Describe(engine::Archive& archive) {
    BaseRewardItemController::Describe(archive);
    archive.Needs("Icon", icon);
}

void ChestRewardItemController::SetData(const framework::QuestRewardConfig& reward) {
    const ChestData& chest = MainGameData::Get().chestsData->GetChestDataById(static_cast<int>(reward.amount));
    icon->sprite = engine::Assets::Get().LoadNow<engine::Sprite>(chest.sprite);
}

}  // namespace game
