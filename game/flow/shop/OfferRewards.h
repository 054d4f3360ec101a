#pragma once

#include <vector>

#include "engine/base/Event.h"
#include "game/common/Singleton.h"
#include "game/data/RewardChestData.h"

namespace game {
class ArenaProgress;
class RtsOfferReward;

const ArenaProgress& CurrentArena();  // the player's league

std::int64_t GetChestIdByType(ArenaChestCycle type);  // that his league gives

// Gives what offers and bought chests promise. Chests are opened at once: the player has their cards, whatever ends the
// game before a screen has shown them.
class OfferRewards : public Singleton<OfferRewards> {
public:
    void ApplyReward(const RtsOfferReward& reward);
    void OpenChest(ArenaChestCycle type, bool isShop) { OpenChestWithId(GetChestIdByType(type), isShop); }
    void GiveChest(ArenaChestCycle type);                     // opened for a player who has not asked for it just now
    engine::Event<> onGiven;                                  // by whoever wants the menu to show what was in it
    void OpenChestWithId(std::int64_t idChest, bool isShop);  // isShop: with the cards that the store has

    // Of the last one, for a screen to show.
    struct Cards {
        int countCards = 0, idUnit = 0;
        bool isNew = false;  // the player had none of them before
    };
    std::vector<Cards> FromChest;
    std::int64_t GoldFromChest = 0;
    ArenaChestCycle ChestType = ArenaChestCycle::Gold;
};

}  // namespace game
