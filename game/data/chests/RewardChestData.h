#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <map>
#include <memory>
#include <set>
#include <vector>

#include "game/data/chests/ArenaChestCycle.h"
#include "game/data/chests/PoolCardData.h"

namespace game {
class Config;

class ItemFromChest {
public:
    int countCards = 0, idUnit = 0;
};

// A chest, and what comes out of it.
class RewardChestData {
public:
    // Units that the player has bought in offers come out of any chest. Throws when there is no such chest.
    RewardChestData(std::int64_t idChest, bool isShopPool);
    RewardChestData(std::int64_t idChest, bool isShopPool, std::vector<int> unitIdBuyWithOffer);

    // Gives the player the chest's gold, and tells the cards, which the caller gives him. Nothing when no card can be
    // had at this level.
    const std::vector<ItemFromChest>* OpenChest(std::int64_t level);  // valid until it is opened again
    // Of a hundred kinds of cards that come out at this level: common, epic, legendary.
    std::array<double, 3> Percents(std::int64_t level) const;

    static void CalculateWeights(std::vector<float>& weights);  // as shares of all of them

    ItemFromChest* GetRepeat(int idUnit);  // what has come out of that unit; none
    static bool SortCards(const Card& card, std::int64_t level) { return card.LevelAvailable <= level; }  // it can come

    const RewardChest& ChestModel() const { return *chestModel; }
    ArenaChestCycle Type() const { return chestModel->Type; }
    const PoolCardData& PoolCards() const { return poolCards; }

private:
    struct Rarity {
        RareTypeUnits rare;
        float weight;
        std::int64_t level;  // whose cards it gives
        bool isEarly;        // the player's level has none yet: only slots that name it give one
        int drawn = 0;
    };

    std::vector<Rarity> RaritiesAt(std::int64_t level) const;
    static std::vector<float> Chances(std::int64_t slot, const std::vector<Rarity>& rarities);
    bool IsUsedUp(const Rarity& rarity) const;
    void FillSlot(std::int64_t slot, std::vector<Rarity>& rarities);

    // The same for all that the dice may show. Openings that have drawn alike are one: else their number would grow
    // with each slot.
    struct Drawn {
        auto operator<=>(const Drawn&) const = default;

        std::array<int, 3> slots{}, cards{};  // by rarity: slots that it has filled, and cards that were not bought
        std::set<int> bought;
    };
    using Openings = std::map<Drawn, double>;  // and how likely each is
    Openings Expect(std::int64_t slot, const std::vector<Rarity>& all, const Openings& before,
                    std::array<double, 3>& kinds) const;
    void ExpectCard(const std::vector<Card>& candidates, RareTypeUnits rare, Openings::value_type opening,
                    Openings& after, std::array<double, 3>& kinds) const;

    std::vector<Card> CandidatesFor(std::int64_t slot, const Rarity& rarity) const;
    int DrawNewUnit(const std::vector<Card>& candidates);  // new to this opening, as far as there are such
    void Take(int idUnit, int countCards);
    const RareDescription& Describe(RareTypeUnits rare) const;

    std::shared_ptr<const Config> config;  // owns the chest
    const RewardChest* chestModel;
    PoolCardData poolCards;
    std::vector<int> unitIdBuyWithOffer;
    std::vector<ItemFromChest> rewardItemsByIdUnits;
};

}  // namespace game
