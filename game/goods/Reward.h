#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Archive.h"

namespace game {

// Something that the player is given. The battle pass, quests, offers and others have their own names for rewards. Each
// converts them to this struct in one place and passes it to OfferRewards.
struct Reward {
    enum Kind : int { Gold, Crystals, Cards, Chest, ChestWithId, PassPoints };

    void Describe(engine::Archive& archive) { archive("kind", kind)("id", id)("count", count); }

    Kind kind = Gold;
    // Cards: the unit's id. Chest: an ArenaChestCycle, for the chest of the player's league. ChestWithId: the chest's
    // id.
    int id = 0;
    std::int64_t count = 1;
    bool isNew = false;  // the first cards of a unit that the player didn't have from the start; set by OfferRewards
};

struct RewardData {
    std::string name, count;
    std::string icon;
    bool newUnit = false;
    std::string help = {};
};

RewardData LookOf(const Reward& reward);

}  // namespace game
