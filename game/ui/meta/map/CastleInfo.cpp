#include "game/ui/meta/map/CastleInfo.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "engine/widgets/Button.h"
#include "game/common/FormatDigits.h"
#include "game/common/IconLoader.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/chests/ChestsData.h"

namespace game {

void CastleInfo::Describe(engine::Archive& archive) {
    archive.Needs("Ribbon/Title", textLevel).Needs("Text", descText).Needs("Fight", fight);
    archive.Needs("Stage/Slot", infoButtonContainer);
    archive.Needs("Rewards/Gold", rewardGoldBlock).Needs("Rewards/Gold/Amount", goldRewardText);
    archive.Needs("Rewards/Crystals", rewardCrystalBlock).Needs("Rewards/Crystals/Amount", crystalRewardText);
    archive.Needs("Rewards/Chest", rewardChestBlock).Needs("Rewards/Chest/Amount", chestRewardText);
    archive.Needs("Rewards/Cards", rewardCardsBlock).Needs("Rewards/Cards/Amount", cardsRewardText);
    archive.Needs("Rewards/Chest/Icon", rewardChestImage).Needs("Rewards/Cards/Icon", rewardCardsImage);
}

void CastleInfo::Show(const MetaCastle& castle) {
    const engine::TextTable& texts = engine::TextTable::Get();
    textLevel->text = texts.Find("LONG_LVL", {std::to_string(castle.Id + 1)});
    descText->text = castle.DescriptionKey.empty() ? "" : texts.Find(castle.DescriptionKey);

    rewardGoldBlock->SetActive(castle.RewardGold > 0);
    goldRewardText->text = FormatDigits::Format(castle.RewardGold);
    rewardCrystalBlock->SetActive(castle.RewardCrystal > 0);
    crystalRewardText->text = FormatDigits::Format(castle.RewardCrystal);
    const int chests = (castle.ChestId > 0) + (castle.MetaChestId > 0);
    rewardChestBlock->SetActive(chests > 0);
    chestRewardText->text = std::to_string(chests);
    const std::int64_t chest = castle.ChestId > 0 ? castle.ChestId : castle.MetaChestId;
    IconLoader::Get()->LoadIcon(MainGameData::Get().chestsData->GetChestDataById(static_cast<int>(chest)).sprite,
                                rewardChestImage);

    rewardCardsBlock->SetActive(false);
    for (const RewardUnit& unit : castle.RewardUnits)
        if (const auto* model = MainGameData::Get().FindUnitOrBuildingModelById(static_cast<int>(unit.IdUnit))) {
            rewardCardsBlock->SetActive(true);
            cardsRewardText->text = "x" + std::to_string(unit.CountCards);
            IconLoader::Get()->LoadIcon(model->cardIcon, rewardCardsImage);
        }
}

}  // namespace game
