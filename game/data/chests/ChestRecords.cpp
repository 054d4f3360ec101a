/*
 * Tells an archive the field names of chests and card pools. A chest nests its rarity descriptions
 * and fixed cards; a pool nests three lists of cards, one for each rarity.
 */
#include "game/data/chests/ChestRecords.h"

#include "engine/base/Archive.h"

namespace game {

void Card::Describe(engine::Archive& archive) {
    // The quoted keys are the names in the data, so they must stay even if a member is renamed.
    archive("id_unit", IdUnit)("level_available", LevelAvailable)("weight", Weight);
}

void PoolCards::Describe(engine::Archive& archive) {
    archive("common_cards", CommonCards)("epic_cards", EpicCards)("legendary_cards", LegendaryCards);
}

void RareDescription::Describe(engine::Archive& archive) {
    archive("max_count", MaxCount)("weight", Weight)("min_cards", MinCards)("max_cards", MaxCards);
}

void CardsByDefault::Describe(engine::Archive& archive) { archive("id_card", IdCard)("count", Count); }

void RewardChest::Describe(engine::Archive& archive) {
    archive("id", Id)("type", Type)("time_open", TimeOpen)("gold", Gold)("card_slots", CardSlots)(
        "rare_description", RareDescription)("cards_by_default", CardsByDefault);
}

}  // namespace game
