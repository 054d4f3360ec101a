#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Archive.h"

namespace game {

// Something that the player is given. Pass, quests, offers and others have names of their own for it: each turns them
// into this in one place, and hands it to OfferRewards::Give.
struct Reward {
    enum Kind : int { Gold, Crystals, Cards, Chest, ChestWithId, PassPoints };

    void Describe(engine::Archive& archive) { archive("kind", kind)("id", id)("count", count); }

    Kind kind = Gold;
    int id = 0;  // of the unit; of a chest its ArenaChestCycle: the one that his league gives
    std::int64_t count = 1;
};

// How it stands on a screen, before it is given and after.
struct RewardData {
    std::string name, count;  // finished texts
    std::string icon;         // the address of a sprite
    bool newUnit = false;     // the player has none of its cards yet
    std::string help = {};    // for who asks what it is
};

RewardData LookOf(const Reward& reward);

}  // namespace game
