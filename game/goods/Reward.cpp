/*
 * Builds what a screen shows for a reward: name, formatted amount, sprite and, for cards, whether
 * they are new. Names come from the text table or the unit, and the sprites of chests and units
 * from the game data.
 */
#include "game/goods/Reward.h"

#include "engine/base/Error.h"
#include "engine/translations/TextTable.h"
#include "game/common/FormatDigits.h"
#include "game/data/MainGameData.h"
#include "game/data/chests/ChestsData.h"
#include "game/data/units/ModelSpawnMapObject.h"

namespace game {

RewardData LookOf(const Reward& reward) {
    const engine::TextTable& texts = engine::TextTable::Get();
    const std::string amount = FormatDigits::Format(reward.count);
    switch (reward.kind) {
        case Reward::Gold:
            return {texts.Find("GOLD"), amount, "sprites/store/gold_1"};
        case Reward::Crystals:
            // The text gets the count as well, so that the word can depend on it.
            return {texts.Find("CRYSTAL", {reward.count}), amount, "sprites/store/crystal_1"};
        case Reward::PassPoints:
            return {texts.Find("PASS_POINTS"), amount, "sprites/icons/pass", false, texts.Find("PASS_POINTS_HELP")};
        // Here the id is an ArenaChestCycle; for ChestWithId it is the id of one particular chest.
        case Reward::Chest: {
            const auto& chest = MainGameData::Get().chestsData->GetChestDataByType(ArenaChestCycle(reward.id));
            return {texts.Find(chest.nameLocalizationKey), "x" + amount, chest.sprite};
        }
        case Reward::ChestWithId: {
            const auto& chest = MainGameData::Get().chestsData->GetChestDataById(reward.id);
            return {texts.Find(chest.nameLocalizationKey), "x" + amount, chest.sprite};
        }
        case Reward::Cards:
            // An id without a model leaves the switch and ends at the throw below.
            if (const auto* unit = MainGameData::Get().FindUnitOrBuildingModelById(reward.id))
                return {unit->GetNameFromLocale(), "x" + amount, unit->cardIcon, reward.isNew};
    }
    throw engine::Error("There is no such reward: kind " + std::to_string(reward.kind) + ", id " +
                        std::to_string(reward.id));
}

}  // namespace game
