/*
 * Opens a chest: pays its gold and works out which cards come out. A chest with fixed cards gives
 * exactly those. Otherwise its slots are filled in turn: FillSlot picks a rarity, CandidatesAt
 * lists the cards for it, DrawNewUnit chooses one and Take records it. The list of rarities is
 * shared by all slots of an opening, so that limits on draws hold for the whole chest.
 */
#include "game/data/chests/RewardChestData.h"

#include <algorithm>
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

using foundation::RandomUtils::GetRandomItem;

namespace {

// Weight in the draw of a unit bought in an offer; it replaces the card's own weight.
constexpr int boughtWeight = 100;

}  // namespace

RewardChestData::RewardChestData(std::int64_t idChest, bool isShopPool)
    : RewardChestData(idChest, isShopPool, RtsOffer::BoughtUnits()) {}

RewardChestData::RewardChestData(std::int64_t idChest, bool isShopPool, std::vector<int> unitIdBuyWithOffer)
    : config(P::Get().config),
      chestModel(config ? config->FindChest(idChest) : nullptr),
      poolCards(isShopPool, false),
      unitIdBuyWithOffer(std::move(unitIdBuyWithOffer)) {
    // The other methods use chestModel without a check and rely on this. A missing config ends
    // here as well.
    if (!chestModel)
        throw engine::Error("Not find chest with id " + std::to_string(idChest));
}

const std::vector<ItemFromChest>* RewardChestData::OpenChest(std::int64_t level) {
    rewardItemsByIdUnits.clear();
    // Paid on each call and before the cards are drawn, so the player gets it even if the result
    // is null.
    MetaMoneyController::Get().Add(chestModel->Gold);
    // Fixed cards ignore the level and don't go through Take, so two entries for one unit stay
    // separate and unscaled.
    for (const CardsByDefault& card : chestModel->CardsByDefault)
        rewardItemsByIdUnits.push_back({static_cast<int>(card.Count), static_cast<int>(card.IdCard)});
    if (!rewardItemsByIdUnits.empty())
        return &rewardItemsByIdUnits;

    std::vector<Rarity> rarities = RaritiesAt(level);
    if (rarities.empty()) {
        engine::Log(engine::LogLevel::Warning, "Not find condition units");
        return nullptr;
    }
    for (const std::int64_t slot : chestModel->CardSlots) {
        FillSlot(slot, level, rarities);
        // Cards from earlier slots are kept and returned.
        if (rarities.empty()) {
            engine::Log(engine::LogLevel::Warning, "Not find cards");
            break;
        }
    }
    return &rewardItemsByIdUnits;
}

std::vector<RewardChestData::Rarity> RewardChestData::RaritiesAt(std::int64_t level) const {
    std::vector<RareTypeUnits> rares{RareTypeUnits::Common, RareTypeUnits::Epic, RareTypeUnits::Legendary};
    poolCards.RemoveIgnoreRares(level, rares);
    std::vector<Rarity> rarities;
    // The position in RareDescription gives the weight; a rarity without a description there gets
    // 0.
    for (const RareTypeUnits rare : rares)
        rarities.push_back({rare, static_cast<float>(Describe(rare).Weight)});
    return rarities;
}

// Rarities that are used up leave the list, and the slot draws anew.
void RewardChestData::FillSlot(std::int64_t slot, std::int64_t level, std::vector<Rarity>& rarities) {
    while (!rarities.empty()) {
        // GetRandomItem returns a pointer, which the subtraction turns into an index and then an
        // iterator. A slot of 0 or more names its rarity: 1 is Epic.
        const auto rarity = slot < 0 ? rarities.begin() + (GetRandomItem(rarities, &Rarity::weight) - rarities.data())
                                     : std::ranges::find(rarities, static_cast<RareTypeUnits>(slot), &Rarity::rare);
        // The named rarity has no cards at this level or is used up, so the slot stays empty.
        if (rarity == rarities.end()) {
            engine::Log(engine::LogLevel::Warning, "Not find condition units");
            return;
        }
        const RareDescription& description = Describe(rarity->rare);
        // With a MaxCount of 2, the third draw finds drawn at 2 and removes the rarity. A negative
        // slot then picks among the rest; a slot that names this rarity ends without cards.
        if (description.MaxCount > 0 && rarity->drawn >= description.MaxCount) {
            rarities.erase(rarity);
            continue;
        }
        ++rarity->drawn;
        const int least = static_cast<int>(description.MinCards), most = static_cast<int>(description.MaxCards);
        // Range leaves out its upper bound, hence the 1: for 2 to 4 cards it gets 2 and 5. The
        // candidates aren't empty, because RaritiesAt dropped rarities without a card at this
        // level.
        Take(DrawNewUnit(CandidatesAt(level, rarity->rare)), engine::Random::Get().Range(least, most + 1));
        return;
    }
}

std::vector<Card> RewardChestData::CandidatesAt(std::int64_t level, RareTypeUnits rare) const {
    std::vector<Card> candidates;
    std::ranges::copy_if(poolCards.GetArrayPoolByRare(rare), std::back_inserter(candidates),
                         [&](const Card& card) { return SortCards(card, level); });
    // Bought units join the candidates of whichever rarity was picked, regardless of level. One
    // that is already there just has its weight replaced, so it isn't listed twice.
    for (const int idUnit : unitIdBuyWithOffer) {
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
        // Units that are already out are drawn again. The limit ends the loop when every candidate
        // is out, and a repeat is then accepted.
        if (repeats == mostRepeats || !GetRepeat(idUnit))
            return idUnit;
    }
}

ItemFromChest* RewardChestData::GetRepeat(int idUnit) {
    const auto same = std::ranges::find(rewardItemsByIdUnits, idUnit, &ItemFromChest::idUnit);
    // Points into the vector, so it holds until the next push_back or clear.
    return same == rewardItemsByIdUnits.end() ? nullptr : &*same;
}

void RewardChestData::Take(int idUnit, int countCards) {
    if (ItemFromChest* same = GetRepeat(idUnit))
        same->countCards += static_cast<int>(config->Data.ScaleForRepeatCard * countCards);
    else
        rewardItemsByIdUnits.push_back({countCards, idUnit});
}

const RareDescription& RewardChestData::Describe(RareTypeUnits rare) const {
    // Static, so that the returned reference stays valid. Its zeros mean no limit on draws, no
    // weight and no cards.
    static const RareDescription nothing;
    const std::size_t place = static_cast<std::size_t>(rare);
    return place < chestModel->RareDescription.size() ? chestModel->RareDescription[place] : nothing;
}

}  // namespace game
