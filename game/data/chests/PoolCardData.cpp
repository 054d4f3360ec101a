/*
 * Gathers the cards that can be drawn or shown, sorted by rarity, and answers questions about
 * them. The constructor copies the shop's or the chests' pool and adds cards of the battle pass;
 * the other methods read that copy. A card's rarity isn't stored in the card but follows from the
 * list that contains it.
 */
#include "game/data/chests/PoolCardData.h"

#include <algorithm>

#include "engine/base/Enums.h"
#include "engine/base/Error.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/objects/Object.h"
#include "engine/translations/TextTable.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/MainGameData.h"

namespace game {

namespace {

// GetRareUnit searches in this order.
constexpr RareTypeUnits allRares[] = {RareTypeUnits::Common, RareTypeUnits::Epic, RareTypeUnits::Legendary};

const ModelSpawnMapObject* ModelOf(const Card& card) {
    return MainGameData::Get().FindUnitOrBuildingModelById(static_cast<int>(card.IdUnit));
}

}  // namespace

PoolCardData::PoolCardData(bool isShopPool, bool isView) {
    // The shared pointer keeps the config alive while its lists are copied. Without a config the
    // pool stays empty.
    const std::shared_ptr<const Config> config = P::Get().config;
    if (!config)
        return;
    pool = isShopPool ? config->Collections.PoolCardsShop : config->Collections.PoolCards;
    // Pointers to members let one loop append each battle pass list to the list of the same
    // rarity.
    for (auto cards : {&PoolCards::CommonCards, &PoolCards::EpicCards, &PoolCards::LegendaryCards})
        std::ranges::copy_if(
            config->Collections.BpPoolCards.*cards, std::back_inserter(pool.*cards),
            [&](const Card& card) { return isView || (ModelOf(card) && ModelOf(card)->IsOpenUnit()); });
}

const std::vector<Card>& PoolCardData::GetArrayPoolByRare(RareTypeUnits rare) const {
    switch (rare) {
        case RareTypeUnits::Common:
            return pool.CommonCards;
        case RareTypeUnits::Epic:
            return pool.EpicCards;
        case RareTypeUnits::Legendary:
            return pool.LegendaryCards;
    }
    // Reached when a number outside the enum was cast to it, such as 3.
    throw engine::Error("Not find type rare list card \"" + std::to_string(static_cast<int>(rare)) + "\"");
}

bool PoolCardData::IsUnitPresentInArray(std::int64_t idUnit, RareTypeUnits rare) const {
    const std::vector<Card>& cards = GetArrayPoolByRare(rare);
    return std::ranges::find(cards, idUnit, &Card::IdUnit) != cards.end();
}

bool PoolCardData::GetRareUnit(std::int64_t idUnit, RareTypeUnits& rare) const {
    // Common is set before the search, so it remains if nothing is found. A card in both the
    // common and the epic list counts as common.
    for (rare = RareTypeUnits::Common; const RareTypeUnits one : allRares)
        if (IsUnitPresentInArray(idUnit, one)) {
            rare = one;
            return true;
        }
    return false;
}

void PoolCardData::RemoveIgnoreRares(std::int64_t level, std::vector<RareTypeUnits>& rares) const {
    // A rarity stays if at least one of its cards is available: with cards from levels 3 and 5, it
    // goes at level 2 and stays at level 3. A rarity with an empty list goes too.
    std::erase_if(rares, [&](RareTypeUnits rare) {
        return std::ranges::none_of(GetArrayPoolByRare(rare),
                                    [&](const Card& card) { return card.LevelAvailable <= level; });
    });
}

engine::Color PoolCardData::GetColorByRare(RareTypeUnits rare) {
    switch (rare) {
        case RareTypeUnits::Common:
            return {0.57f, 0.47f, 0.35f, 1};
        case RareTypeUnits::Epic:
            return {0.47f, 0.44f, 0.71f, 1};
        case RareTypeUnits::Legendary:
            return {0.48f, 0.70f, 0.69f, 1};
    }
    throw engine::Error("Not find color for rare \"" + std::to_string(static_cast<int>(rare)) + "\"");
}

void PoolCardData::SetTextRareName(engine::Text& text, std::int64_t idUnit) const {
    // GetRareUnit sets this in either case. For a unit outside the pool, text and colour stay as
    // they are.
    RareTypeUnits rare;
    if (!GetRareUnit(idUnit, rare))
        return;
    const std::string name = engine::NameOf(rare);
    // The rarity's name in upper case is the key of its translation.
    text.text = engine::TextTable::Get().Find(engine::ChangeCase(name, engine::LetterCase::Upper));
    // The coloured image is on the parent of the text's object. Without a parent or an image, just
    // the text changes.
    const engine::Object* behind = text.Owner()->Parent();
    if (auto* image = behind ? behind->Get<engine::Image>() : nullptr)
        image->color = GetColorByRare(rare);
}

}  // namespace game
