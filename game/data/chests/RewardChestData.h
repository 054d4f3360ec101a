#pragma once

#include <cstdint>
#include <memory>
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

    ItemFromChest* GetRepeat(int idUnit);  // what has come out of that unit; none
    static bool SortCards(const Card& card, std::int64_t level) { return card.LevelAvailable <= level; }  // it can come

    const RewardChest& ChestModel() const { return *chestModel; }
    ArenaChestCycle Type() const { return chestModel->Type; }
    const PoolCardData& PoolCards() const { return poolCards; }

private:
    struct Rarity {
        RareTypeUnits rare;
        float weight;
        int drawn = 0;
    };

    std::vector<Rarity> RaritiesAt(std::int64_t level) const;
    void FillSlot(std::int64_t slot, std::int64_t level, std::vector<Rarity>& rarities);
    std::vector<Card> CandidatesAt(std::int64_t level, RareTypeUnits rare) const;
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
