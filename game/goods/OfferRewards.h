#pragma once

#include <functional>
#include <vector>

#include "engine/base/Event.h"
#include "game/common/Singleton.h"
#include "game/data/chests/RewardChestData.h"
#include "game/goods/Reward.h"

namespace game {
class ArenaProgress;

const ArenaProgress& CurrentArena();  // the player's league

std::int64_t GetChestIdByType(ArenaChestCycle type);  // that his league gives

// The one way to give the player something that he neither buys nor wins. Chests are opened at once: he has their
// cards, whatever ends the game before a screen has shown them.
class OfferRewards : public Singleton<OfferRewards> {
public:
    // Gives all of it, and saves once: a mark that it was taken is set before. What came is for
    // RewardBlock::ShowRewards; what was in chests the menu shows by itself: where there is none, they wait for it. So
    // do chests that today's published numbers lack, for a week.
    std::vector<RewardData> Give(const std::vector<Reward>& rewards);
    void GiveTogether(const std::function<void()>& give);  // whose chests are shown as one
    void OpenWaitingChests();                              // the menu is there
    engine::Event<> onGiven;                               // there were chests among it

    void OpenChest(ArenaChestCycle type, bool isShop) { OpenChestWithId(GetChestIdByType(type), isShop); }
    void OpenChestWithId(std::int64_t idChest, bool isShop);  // isShop: with the cards that the store has

    // Of what was opened last, for a screen to show.
    struct Cards {
        int countCards = 0, idUnit = 0;
        bool isNew = false;  // the player had none of them before
    };
    std::vector<Cards> FromChest;
    std::int64_t GoldFromChest = 0;
    ArenaChestCycle ChestType = ArenaChestCycle::Gold;

private:
    bool CanBeSeen() const;  // what chests hold
    bool Book(const Reward& reward);
    void BookChest(std::int64_t idChest);  // opens it, or lets it wait
    void Keep(std::int64_t idChest);       // it waits
    void Forget();                         // what was opened before
    void TakeOut(std::int64_t idChest, bool isShop);

    bool isGathering = false;
};

}  // namespace game
