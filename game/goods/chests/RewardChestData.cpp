#include "game/goods/chests/RewardChestData.h"

#include <algorithm>
#include <numeric>
#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/data/Log.h"
#include "foundation/RandomUtils.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/goods/MetaMoneyController.h"
#include "game/goods/shop/RtsOffer.h"

namespace game {

using foundation::RandomUtils::GetRandomIndexFromProbabilityArray;
using foundation::RandomUtils::GetRandomItem;

namespace {

constexpr int boughtWeight = 100;

}  // namespace

RewardChestData::RewardChestData(std::int64_t idChest, bool isShopPool)
    : RewardChestData(idChest, isShopPool, RtsOffer::BoughtUnits()) {}

RewardChestData::RewardChestData(std::int64_t idChest, bool isShopPool, std::vector<int> unitIdBuyWithOffer)
    : config(P::Get().config),
      chestModel(config ? config->FindChest(idChest) : nullptr),
      poolCards(isShopPool, false),
      unitIdBuyWithOffer(std::move(unitIdBuyWithOffer)) {
    if (!chestModel)
        throw engine::Error("Not find chest with id " + std::to_string(idChest));
}

const std::vector<ItemFromChest>* RewardChestData::OpenChest(std::int64_t level) {
    rewardItemsByIdUnits.clear();
    MetaMoneyController::Get().Add(chestModel->Gold);
    for (const CardsByDefault& card : chestModel->CardsByDefault)
        rewardItemsByIdUnits.push_back({static_cast<int>(card.Count), static_cast<int>(card.IdCard)});
    if (!rewardItemsByIdUnits.empty())
        return &rewardItemsByIdUnits;

    std::vector<Rarity> rarities = RaritiesAt(level);
    if (std::ranges::all_of(rarities, &Rarity::isEarly)) {
        engine::Log(engine::LogLevel::Warning, "Not find condition units");
        return nullptr;
    }
    for (const std::int64_t slot : chestModel->CardSlots)
        FillSlot(slot, rarities);
    return &rewardItemsByIdUnits;
}

std::vector<RewardChestData::Rarity> RewardChestData::RaritiesAt(std::int64_t level) const {
    std::vector<Rarity> rarities;
    for (const RareTypeUnits rare : {RareTypeUnits::Common, RareTypeUnits::Epic, RareTypeUnits::Legendary}) {
        const std::vector<Card>& cards = poolCards.GetArrayPoolByRare(rare);
        if (cards.empty())
            continue;
        const std::int64_t first = std::ranges::min(cards, {}, &Card::LevelAvailable).LevelAvailable;
        rarities.push_back({rare, static_cast<float>(Describe(rare).Weight), std::max(first, level), first > level});
    }
    return rarities;
}

// The chance of each rarity to fill this slot. If all are 0, no card fits the slot.
std::vector<float> RewardChestData::Chances(std::int64_t slot, const std::vector<Rarity>& rarities) {
    std::vector<float> chances;
    for (const Rarity& one : rarities)
        chances.push_back(slot >= 0 ? one.rare == static_cast<RareTypeUnits>(slot) : one.isEarly ? 0 : one.weight);
    const auto first = std::ranges::find(rarities, false, &Rarity::isEarly);
    if (slot < 0 && first != rarities.end() && std::ranges::count(chances, 0) == std::ssize(chances))
        chances[static_cast<std::size_t>(first - rarities.begin())] = 1;
    CalculateWeights(chances);
    return chances;
}

void RewardChestData::CalculateWeights(std::vector<float>& weights) {
    const float sum = std::accumulate(weights.begin(), weights.end(), 0.0f);
    for (float& weight : weights)
        weight = sum > 0 ? weight / sum : 0;
}

bool RewardChestData::IsUsedUp(const Rarity& rarity) const {
    const std::int64_t most = Describe(rarity.rare).MaxCount;
    return most > 0 && rarity.drawn >= most;
}

void RewardChestData::FillSlot(std::int64_t slot, std::vector<Rarity>& rarities) {
    std::erase_if(rarities, [this](const Rarity& rarity) { return IsUsedUp(rarity); });
    const std::vector<float> chances = Chances(slot, rarities);
    if (std::ranges::count(chances, 0) == std::ssize(chances))
        return engine::Log(engine::LogLevel::Warning, slot < 0 ? "Not find cards" : "Not find condition units");
    Rarity& rarity = rarities[static_cast<std::size_t>(GetRandomIndexFromProbabilityArray(chances))];
    ++rarity.drawn;
    const RareDescription& description = Describe(rarity.rare);
    const int least = static_cast<int>(description.MinCards), most = static_cast<int>(description.MaxCards);
    Take(DrawNewUnit(CandidatesFor(slot, rarity)), engine::Random::Get().Range(least, most + 1));
}

std::array<double, 3> RewardChestData::Percents(std::int64_t level) const {
    std::array<double, 3> kinds{};
    for (const CardsByDefault& card : chestModel->CardsByDefault) {
        RareTypeUnits rare;
        poolCards.GetRareUnit(card.IdCard, rare);
        ++kinds[static_cast<std::size_t>(rare)];
    }
    const std::vector<Rarity> rarities = RaritiesAt(level);
    Openings openings{{Drawn(), 1}};
    if (chestModel->CardsByDefault.empty())
        for (const std::int64_t slot : chestModel->CardSlots)
            openings = Expect(slot, rarities, openings, kinds);
    const double all = kinds[0] + kinds[1] + kinds[2];
    for (double& one : kinds)
        one *= all > 0 ? 100 / all : 0;
    return kinds;
}

RewardChestData::Openings RewardChestData::Expect(std::int64_t slot, const std::vector<Rarity>& all,
                                                  const Openings& before, std::array<double, 3>& kinds) const {
    Openings after;
    for (const auto& [drawn, chance] : before) {
        std::vector<Rarity> rarities = all;
        for (Rarity& rarity : rarities)
            rarity.drawn = drawn.slots[static_cast<std::size_t>(rarity.rare)];
        std::erase_if(rarities, [this](const Rarity& rarity) { return IsUsedUp(rarity); });
        const std::vector<float> chances = Chances(slot, rarities);
        if (std::ranges::count(chances, 0) == std::ssize(chances))
            after[drawn] += chance;
        for (std::size_t i = 0; i < rarities.size(); ++i)
            if (chances[i] > 0)
                ExpectCard(CandidatesFor(slot, rarities[i]), rarities[i].rare, {drawn, chance * chances[i]}, after,
                           kinds);
    }
    return after;
}

// Follows the draw of one card of this rarity: adds each possible result to `after`, and the probability of each rarity
// to `kinds`. To keep this simple, cards of one rarity count as equally likely, except those bought in offers.
void RewardChestData::ExpectCard(const std::vector<Card>& candidates, RareTypeUnits rare, Openings::value_type opening,
                                 Openings& after, std::array<double, 3>& kinds) const {
    Drawn drawn = opening.first;
    const auto place = static_cast<std::size_t>(rare);
    ++drawn.slots[place];
    std::vector<int> bought;
    double others = 0, count = 0;
    for (const Card& card : candidates)
        if (const auto id = static_cast<int>(card.IdUnit); std::ranges::count(unitIdBuyWithOffer, id) == 0) {
            others += static_cast<double>(card.Weight);
            ++count;
        } else if (!drawn.bought.contains(id)) {
            bought.push_back(id);
        }
    others *= count > drawn.cards[place] ? 1 - drawn.cards[place] / count : 0;
    const double all = others + boughtWeight * static_cast<double>(bought.size());
    if (all <= 0)
        after[drawn] += opening.second;
    for (const int id : bought) {
        const double chance = opening.second * boughtWeight / all;
        RareTypeUnits own;
        poolCards.GetRareUnit(id, own);
        kinds[static_cast<std::size_t>(own)] += chance;
        Drawn next = drawn;
        next.bought.insert(id);
        after[next] += chance;
    }
    if (others > 0) {
        kinds[place] += opening.second * others / all;
        ++drawn.cards[place];
        after[drawn] += opening.second * others / all;
    }
}

// A slot with a fixed rarity contains nothing more common, not even units bought in offers.
std::vector<Card> RewardChestData::CandidatesFor(std::int64_t slot, const Rarity& rarity) const {
    std::vector<Card> candidates;
    std::ranges::copy_if(poolCards.GetArrayPoolByRare(rarity.rare), std::back_inserter(candidates),
                         [&](const Card& card) { return SortCards(card, rarity.level); });
    for (const int idUnit : unitIdBuyWithOffer) {
        RareTypeUnits own;
        poolCards.GetRareUnit(idUnit, own);
        if (slot >= 0 && own < rarity.rare)
            continue;
        auto card = std::ranges::find(candidates, idUnit, &Card::IdUnit);
        if (card == candidates.end())
            card = candidates.insert(card, Card());
        card->IdUnit = idUnit;
        card->Weight = boughtWeight;
    }
    return candidates;
}

int RewardChestData::DrawNewUnit(const std::vector<Card>& candidates) {
    constexpr int mostRepeats = 1000;
    for (int repeats = 0;; ++repeats) {
        const int idUnit = static_cast<int>(GetRandomItem(candidates, &Card::Weight)->IdUnit);
        if (repeats == mostRepeats || !GetRepeat(idUnit))
            return idUnit;
    }
}

ItemFromChest* RewardChestData::GetRepeat(int idUnit) {
    const auto same = std::ranges::find(rewardItemsByIdUnits, idUnit, &ItemFromChest::idUnit);
    return same == rewardItemsByIdUnits.end() ? nullptr : &*same;
}

void RewardChestData::Take(int idUnit, int countCards) {
    if (ItemFromChest* same = GetRepeat(idUnit))
        same->countCards += static_cast<int>(config->Data.ScaleForRepeatCard * countCards);
    else
        rewardItemsByIdUnits.push_back({countCards, idUnit});
}

const RareDescription& RewardChestData::Describe(RareTypeUnits rare) const {
    static const RareDescription nothing;
    const std::size_t place = static_cast<std::size_t>(rare);
    return place < chestModel->RareDescription.size() ? chestModel->RareDescription[place] : nothing;
}

}  // namespace game
