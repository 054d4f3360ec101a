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

class RewardChestData {
public:
    // isShopPool: draws from the cards of the store. Chests can also contain units that the player has bought in
    // offers. Throws if there is no such chest. In OpenChest and Percents, `level` is the player's arena league.
    RewardChestData(std::int64_t idChest, bool isShopPool);
    RewardChestData(std::int64_t idChest, bool isShopPool, std::vector<int> unitIdBuyWithOffer);

    // Gives the player the chest's gold and draws its cards. The caller must give the player the cards. Returns null if
    // no card is available at this level.
    const std::vector<ItemFromChest>* OpenChest(std::int64_t level);  // the result is valid until the next call
    // The chances of common, epic and legendary cards at this level, in percent.
    std::array<double, 3> Percents(std::int64_t level) const;

    static void CalculateWeights(std::vector<float>& weights);

    ItemFromChest* GetRepeat(int idUnit);
    static bool SortCards(const Card& card, std::int64_t level) { return card.LevelAvailable <= level; }

    const RewardChest& ChestModel() const { return *chestModel; }
    ArenaChestCycle Type() const { return chestModel->Type; }
    const PoolCardData& PoolCards() const { return poolCards; }

private:
    struct Rarity {
        RareTypeUnits rare;
        float weight;
        std::int64_t level;  // cards up to this level can be drawn
        // True: the player's league is too low for cards of this rarity. Only slots that are fixed to this rarity still
        // give one.
        bool isEarly;
        int drawn = 0;
    };

    std::vector<Rarity> RaritiesAt(std::int64_t level) const;
    static std::vector<float> Chances(std::int64_t slot, const std::vector<Rarity>& rarities);
    bool IsUsedUp(const Rarity& rarity) const;
    void FillSlot(std::int64_t slot, std::vector<Rarity>& rarities);

    // Helpers of Percents, which follows all possible results from slot to slot. Equal results are merged, or their
    // number would grow too fast.
    struct Drawn {
        auto operator<=>(const Drawn&) const = default;

        // Per rarity: the slots that it has filled, and the cards drawn that weren't bought in offers.
        std::array<int, 3> slots{}, cards{};
        std::set<int> bought;
    };
    using Openings = std::map<Drawn, double>;
    Openings Expect(std::int64_t slot, const std::vector<Rarity>& all, const Openings& before,
                    std::array<double, 3>& kinds) const;
    void ExpectCard(const std::vector<Card>& candidates, RareTypeUnits rare, Openings::value_type opening,
                    Openings& after, std::array<double, 3>& kinds) const;

    std::vector<Card> CandidatesFor(std::int64_t slot, const Rarity& rarity) const;
    int DrawNewUnit(const std::vector<Card>& candidates);
    void Take(int idUnit, int countCards);
    const RareDescription& Describe(RareTypeUnits rare) const;

    std::shared_ptr<const Config> config;  // keeps chestModel alive
    const RewardChest* chestModel;
    PoolCardData poolCards;
    std::vector<int> unitIdBuyWithOffer;
    std::vector<ItemFromChest> rewardItemsByIdUnits;
};

}  // namespace game
