/*
 * Builds the decks for a battle and turns them into plain values for other devices. The player's
 * own deck comes from the slots in his save, with levels from his upgrades. A computer opponent's
 * deck comes from the pools in the config: for an arena league they are first narrowed to fair
 * cards, then cards are drawn by weight, one is swapped if none can be used in the castle's first
 * age, and levels are set last. Those levels follow the castle's record if it gives one, otherwise
 * the player's best units. A received deck is checked card by card.
 */
#include "game/players/Deck.h"

#include <algorithm>
#include <functional>
#include <numeric>
#include <optional>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/FsmData.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/data/chests/PoolCardData.h"
#include "game/data/units/InfoUnit.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/players/DefaultSlotsGenerator.h"
#include "game/units/UpgradeWorker.h"

namespace game {

namespace {

constexpr int unitsOfAll = 4, towersOfAll = 2;

// The stored level is one less than the level used here: a stored 0 gives 1. A card without an
// upgrade record also counts as level 1.
int LevelOf(const ModelSpawnMapObject& model) {
    const InfoUpgrade* upgrade = model.GetUpgrade();
    return upgrade ? P::Get().MenuUpgradeWorker->GetStateUpgrade(*upgrade).level + 1 : 1;
}

// Slots whose id has no model, such as empty ones, are skipped, so the result may be shorter than
// the deck's number of slots.
std::vector<Deck::Unit> Chosen(CategorySpawnObject category) {
    std::vector<Deck::Unit> cards;
    for (const int id : DefaultSlotsGenerator(category).GetSlots())
        if (const ModelSpawnMapObject* model = MainGameData::Get().FindUnitOrBuildingModelById(id))
            cards.push_back({id, LevelOf(*model)});
    return cards;
}

// The levels of the player's open units that can be upgraded, highest first and at most four.
// LevelToMatch relies on this order when it drops the first two.
std::vector<int> BestLevels() {
    std::vector<int> levels;
    for (const ModelMapObject* model : MainGameData::Get().ReturnListByType(TypeMapObject::Unit))
        if (const auto* unit = dynamic_cast<const InfoUnit*>(model); unit && unit->IsOpenUnit() && unit->GetUpgrade())
            levels.push_back(LevelOf(*unit));
    std::ranges::sort(levels, std::greater());
    // The minimum keeps resize from padding a short list with zeros, which would pull the average
    // down.
    levels.resize(std::min<std::size_t>(levels.size(), 4));
    return levels;
}

// Integer division drops the fraction: levels 9, 4, 3 and 3 give 19 / 4 = 4. The test for an empty
// list prevents a division by zero.
int Average(const std::vector<int>& levels) {
    return levels.empty() ? 0 : std::accumulate(levels.begin(), levels.end(), 0) / static_cast<int>(levels.size());
}

// The level for computer opponents in the arena. The player's two best cards don't count: a new legendary card begins
// at level 9, and would make all these opponents stronger at once.
int LevelToMatch() {
    // With levels 12, 9, 4 and 3, the 12 and 9 are dropped and the result is 7 / 2 = 3. With one
    // or two units there would be nothing left to average, so then they all count.
    std::vector<int> levels = BestLevels();
    if (levels.size() > 2)
        levels.erase(levels.begin(), levels.begin() + 2);
    return Average(levels);
}

// Draws without putting cards back, so no pool entry comes twice. The pool is taken by value,
// which leaves the caller's pool whole. The result is shorter than count if the pool runs out.
// Level 1 is provisional; CreateDeckAI sets the real one.
std::vector<Deck::Unit> Draw(std::vector<BotDeckPool> pool, int count) {
    std::vector<Deck::Unit> cards;
    for (; count > 0 && !pool.empty(); --count) {
        // The weights are collected anew for each draw, because the drawn index must fit the pool
        // after the last card was erased.
        std::vector<int> weights;
        std::ranges::transform(pool, std::back_inserter(weights), &BotDeckPool::Weight);
        const auto drawn = pool.begin() + P::Get().GetRandomIndexFromProbabilityArray(weights);
        cards.push_back({drawn->IdUnit, 1, drawn->Weight});
        pool.erase(drawn);
    }
    return cards;
}

int LowestLevel(RareTypeUnits rare) {
    return rare == RareTypeUnits::Legendary ? Deck::DefaultLegLevel
           : rare == RareTypeUnits::Epic    ? Deck::DefaultEpicLevel
                                            : 1;
}

// Leaves only fair cards in a computer opponent's pool: those that the player could own as well. It doesn't matter
// which cards he has put into his deck: otherwise a worse deck would bring weaker enemies. If there are too few fair
// cards, the most common others are added.
void KeepFair(std::vector<BotDeckPool>& pool, std::size_t count, CategorySpawnObject category, int league,
              int highestLevel) {
    constexpr int littleBetter = 1;  // by how much a card's lowest level may exceed highestLevel
    const PoolCardData chests(false, true);
    RareTypeUnits best = RareTypeUnits::Common, rare = best;
    // Finds the highest rarity among this category's cards that the player has at their first
    // upgrade level or above. GetRareUnit writes the rarity into `rare`, so it must succeed before
    // `rare` is read; the lambdas below share that variable and follow the same order.
    for (const auto& record : MainGameData::Get().unitsModel())
        if (const auto* model = dynamic_cast<const ModelSpawnMapObject*>(record.get());
            model && model->categorySpawnObject == category && model->IsFirstLevelUpgrade() &&
            chests.GetRareUnit(model->idObject, rare))
            best = std::max(best, rare);
    // A card that the chests don't know is ranked as legendary, so it is among the last to be
    // added.
    const auto rarityOf = [&](const BotDeckPool& card) {
        return chests.GetRareUnit(card.IdUnit, rare) ? rare : RareTypeUnits::Legendary;
    };
    // A card is fair if chests contain it, its rarity is no higher than the player's best, its
    // first level is near enough, and its league has been reached. With highestLevel 3, an epic
    // card is refused, as 5 > 3 + 1; with 4 it passes.
    const auto isFair = [&](const BotDeckPool& card) {
        if (!chests.GetRareUnit(card.IdUnit, rare) || rare > best || LowestLevel(rare) > highestLevel + littleBetter)
            return false;
        const std::vector<Card>& all = chests.GetArrayPoolByRare(rare);
        return std::ranges::find(all, card.IdUnit, &Card::IdUnit)->LevelAvailable <= league;
    };
    std::vector<BotDeckPool> fair, others;
    std::ranges::partition_copy(pool, std::back_inserter(fair), std::back_inserter(others), isFair);
    // The id decides between cards of the same rarity, so the cards added below don't depend on
    // the order of the pool in the config.
    std::ranges::sort(others, {}, [&](const BotDeckPool& card) { return std::pair(rarityOf(card), card.IdUnit); });
    for (std::size_t i = 0; i < others.size() && fair.size() < count; ++i)
        fair.push_back(others[i]);
    pool = std::move(fair);
}

// At least one card must be available in the castle's first age, so that the opponent can send somebody from the
// beginning.
void EnsureEarlyCard(std::vector<Deck::Unit>& cards, std::vector<BotDeckPool> early) {
    const Collections& all = P::Get().config->Collections;
    const auto waits = [&all](int id) {
        return !all.CastleAgesModel.empty() && std::ranges::count(all.CastleAgesModel.front().LockUnits, id) > 0;
    };
    // One card that the first age doesn't lock is enough, and then the deck stays as it was drawn.
    if (cards.empty() || !std::ranges::all_of(cards, waits, &Deck::Unit::Id))
        return;
    // All cards in the deck are locked at this point and the remaining candidates aren't, so the
    // new card can't repeat one of them. If no candidate remains, the deck stays unchanged.
    std::erase_if(early, [&](const BotDeckPool& card) { return waits(card.IdUnit); });
    if (const std::vector<Deck::Unit> first = Draw(early, 1); !first.empty())
        cards.back() = first.front();
}

// Both bounds are raised to at least 1, so a low average with a negative offset still gives a
// valid level. The rarity's first level wins over the range: a legendary card drawn at 4 becomes
// 9, even if highest is 5.
int GetRandomLevelByRarity(int idUnit, int lowest, int highest) {
    const int level = engine::Random::Get().Range(std::max(lowest, 1), std::max(highest, 1) + 1);
    RareTypeUnits rare;
    if (!PoolCardData(false, true).GetRareUnit(idUnit, rare))
        return level;
    return std::max(level, LowestLevel(rare));
}

engine::Values NumbersOf(const std::vector<Deck::Unit>& cards, int Deck::Unit::*field) {
    engine::Values numbers;
    for (const Deck::Unit& card : cards)
        numbers.emplace_back(card.*field);
    return numbers;
}

// Reads the ids at `place` and the levels at `place + 1`, paired by index. Both lists must exist,
// be equally long and fit the slots; fewer cards, even none, are accepted.
std::vector<Deck::Unit> CardsOf(const engine::Values& arrays, std::size_t place, CategorySpawnObject category) {
    const auto* ids = engine::At<engine::Values>(arrays, place);
    const auto* levels = engine::At<engine::Values>(arrays, place + 1);
    if (!ids || !levels || ids->size() != levels->size() || ids->size() > Deck::Slots(category))
        throw engine::Error("the numbers of its cards and their levels don't match, or it has too many");
    std::vector<Deck::Unit> cards;
    for (std::size_t i = 0; i < ids->size(); ++i) {
        const auto* id = engine::At<std::int32_t>(*ids, i);
        const auto* level = engine::At<std::int32_t>(*levels, i);
        const ModelSpawnMapObject* card = id ? MainGameData::Get().FindUnitOrBuildingModelById(*id) : nullptr;
        // The model is tested for null before its fields are read. Comparing only with the cards
        // read so far is enough to find repeats, since units and towers can't share an id once the
        // category is checked.
        if (!card || !level || *level < 1 || !card->isShowInCaserne || card->categorySpawnObject != category ||
            std::ranges::find(cards, *id, &Deck::Unit::Id) != cards.end())
            throw engine::Error("its card " + std::to_string(i) + " is unknown, repeated or of another category");
        cards.push_back({*id, *level});
    }
    return cards;
}

}  // namespace

std::size_t Deck::Slots(CategorySpawnObject category) {
    return category == CategorySpawnObject::Units ? unitsOfAll : towersOfAll;
}

// The number of cards isn't limited to the slots here; DefaultSlotsGenerator cuts or fills the
// list when it uses it for an unchanged deck.
std::vector<Deck::Unit> Deck::FirstCards(CategorySpawnObject category) {
    std::vector<Deck::Unit> cards;
    for (const auto& record : MainGameData::Get().unitsModel())
        if (const auto* model = dynamic_cast<const ModelSpawnMapObject*>(record.get());
            model && model->isOpenByDefault && model->categorySpawnObject == category)
            cards.push_back({model->idObject, LevelOf(*model)});
    return cards;
}

// The level that the castle's record gives the computer's unit; nothing if the unit follows the player's level.
static std::optional<int> LevelSetBy(const MetaCastle& castle, int idUnit) {
    // A level for this one unit goes before the castle's common level. A common level of 0 or less
    // means that none is set.
    if (const auto rewrite = std::ranges::find(castle.RewriteLevelUnits, idUnit, &RewriteLevel::Id);
        rewrite != castle.RewriteLevelUnits.end())
        return rewrite->Level;
    return castle.LevelUnits > 0 ? std::optional(castle.LevelUnits) : std::nullopt;
}

Deck Deck::CreateMyDeck() { return {Chosen(CategorySpawnObject::Units), Chosen(CategorySpawnObject::Towers)}; }

Deck Deck::CreateDeckAI(const MetaCastle& castle, const FsmData& fsmData, int league) {
    const Collections& all = P::Get().config->Collections;
    const int averageLevel = league > 0 ? LevelToMatch() : CalcAverageLevelMostUpgradeUnits();
    // These are copies, because KeepFair replaces the pool it is given and the config must stay as
    // it is for the next battle.
    std::vector<BotDeckPool> units = all.BotDeckPoolUnit, towers = all.BotDeckPoolTowers;
    // The highest level a drawn card should have: an average of 4 and a pvpCpuLevelUnitsMax of 1
    // give 5. KeepFair uses it to choose cards, and the loop below to cap their levels.
    const int highest = std::max(averageLevel + fsmData.pvpCpuLevelUnitsMax, 1);
    if (league > 0) {
        KeepFair(units, unitsOfAll, CategorySpawnObject::Units, league, highest);
        KeepFair(towers, towersOfAll, CategorySpawnObject::Towers, league, highest);
    }
    Deck deck{Draw(units, unitsOfAll), Draw(towers, towersOfAll)};
    // Must run before the levels are set, because the card it swaps in has only the provisional
    // level 1. It draws from the pool that KeepFair has already narrowed.
    EnsureEarlyCard(deck.Units, units);
    for (auto* cards : {&deck.Units, &deck.Towers})
        for (Unit& card : *cards) {
            card.Level = GetCpuUnitLevel(card.Id, castle, averageLevel, &fsmData);
            // Rare cards begin at a high level, which may be too far above the player's cards.
            if (league > 0 && !LevelSetBy(castle, card.Id))
                card.Level = std::min(card.Level, highest);
        }
    return deck;
}

int Deck::CalcAverageLevelMostUpgradeUnits() { return Average(BestLevels()); }

// A level from the castle's record is returned as it is, without a look at rarity. Otherwise a
// negative average counts as 0 before the offsets are added.
int Deck::GetCpuUnitLevel(int idUnit, const MetaCastle& castle, int averageLevel, const FsmData* fsmData) {
    if (const std::optional<int> level = LevelSetBy(castle, idUnit))
        return *level;
    const Data& data = P::Get().config->Data;
    const int average = std::max(averageLevel, 0);
    return fsmData ? GetRandomLevelByRarity(idUnit, average + fsmData->pvpCpuLevelUnitsMin,
                                            average + fsmData->pvpCpuLevelUnitsMax)
                   : GetRandomLevelByRarity(idUnit, average + data.NetralMinLevel, average + data.NetralMaxLevel);
}

engine::Values Deck::DeckToObjectArrays(const Deck& deck) {
    return {NumbersOf(deck.Units, &Unit::Id), NumbersOf(deck.Units, &Unit::Level), NumbersOf(deck.Towers, &Unit::Id),
            NumbersOf(deck.Towers, &Unit::Level)};
}

// `first` is the index of the units' ids, so a deck can follow other values in the same list. It
// takes four places: the towers' ids are at first + 2 and their levels at first + 3.
Deck Deck::DeckFromObjectArrays(const engine::Values& arrays, std::size_t first) {
    return {CardsOf(arrays, first, CategorySpawnObject::Units),
            CardsOf(arrays, first + 2, CategorySpawnObject::Towers)};
}

bool Deck::Contains(int id) const {
    return std::ranges::find(Units, id, &Unit::Id) != Units.end() ||
           std::ranges::find(Towers, id, &Unit::Id) != Towers.end();
}

bool Deck::Offers(const ModelSpawnMapObject& model) const {
    const bool isCard = model.categorySpawnObject == CategorySpawnObject::Units ||
                        model.categorySpawnObject == CategorySpawnObject::Towers;
    return !isCard || Contains(model.idObject);
}

}  // namespace game
