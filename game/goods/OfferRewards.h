#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "framework/alerts/Alert.h"
#include "game/common/Singleton.h"
#include "game/data/chests/RewardChestData.h"
#include "game/goods/Reward.h"

namespace game {
class ArenaProgress;

const ArenaProgress& CurrentArena();  // the player's league

std::int64_t GetChestIdByType(ArenaChestCycle type);  // that his league gives

// What was in one chest, or in several that are shown together.
struct OpenedChests {
    struct Cards {
        int countCards = 0, idUnit = 0;
        bool isNew = false;  // the player had none of them before
    };

    void Add(const OpenedChests& others);
    bool IsEmpty() const { return FromChest.empty() && GoldFromChest == 0; }

    std::vector<Cards> FromChest;
    std::int64_t GoldFromChest = 0;
    ArenaChestCycle ChestType = ArenaChestCycle::Gold;
};

// Chests that were given to the player. He has their cards already. Until it opens, more may join it.
class ChestsAlert : public framework::Alert {
public:
    explicit ChestsAlert(OpenedChests chests) : chests(std::move(chests)) {}
    framework::AlertKinds Kind() const override { return framework::AlertKinds::Prize; }
    std::string Template() const override { return "store/ChestOpening"; }

    OpenedChests chests;
    bool isShown = false;
};

// The one way to give the player something that he neither buys nor wins. Chests are opened at once: he has their
// cards, whatever ends the game before a screen has shown them.
class OfferRewards : public Singleton<OfferRewards> {
public:
    // Gives all of it, and saves once: a mark that it was taken is set before. What came is for
    // RewardBlock::ShowRewards; what was in chests an alert shows.
    std::vector<RewardData> Give(const std::vector<Reward>& rewards);
    std::vector<RewardData> HandOver(const std::vector<Reward>& rewards);  // he waits in the shop: chests open there
    void GiveKeptChests();  // older games have kept some until a screen could show them

    // For a screen of its own.
    void OpenChest(ArenaChestCycle type, bool isShop) { OpenChestWithId(GetChestIdByType(type), isShop); }
    void OpenChestWithId(std::int64_t idChest, bool isShop);  // isShop: with the cards that the store has
    void Show(const OpenedChests& chests) const;              // where no screen does
    OpenedChests opened;                                      // the last one, also of those that were given
    const ChestsAlert* Given() const { return given.get(); }  // the last alert for given ones; none so far

private:
    std::vector<RewardData> Book(const std::vector<Reward>& rewards, OpenedChests& chests);
    static bool Book(const Reward& reward, OpenedChests& chests);
    static void TakeOut(std::int64_t idChest, bool isShop, OpenedChests& into);

    std::shared_ptr<ChestsAlert> given;
};

}  // namespace game
