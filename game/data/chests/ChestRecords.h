#pragma once

#include <cstdint>
#include <vector>

#include "game/data/chests/ArenaChestCycle.h"

namespace engine {
class Archive;
}

namespace game {

class Card {
public:
    void Describe(engine::Archive& archive);

    std::int64_t IdUnit = 0;
    std::int64_t LevelAvailable = 0;  // it drops from this level of the player on
    std::int64_t Weight = 0;          // how often, beside the others
};

// What chests draw from.
class PoolCards {
public:
    void Describe(engine::Archive& archive);

    std::vector<Card> CommonCards;
    std::vector<Card> EpicCards;
    std::vector<Card> LegendaryCards;
};

// What a chest gives of one rarity.
class RareDescription {
public:
    void Describe(engine::Archive& archive);

    std::int64_t MaxCount = 0;  // at most so many draws; 0: no limit
    std::int64_t Weight = 0;    // how often a free slot takes this rarity
    std::int64_t MinCards = 0;  // in one draw
    std::int64_t MaxCards = 0;
};

class CardsByDefault {
public:
    void Describe(engine::Archive& archive);

    std::int64_t IdCard = 0;
    std::int64_t Count = 0;
};

class RewardChest {
public:
    void Describe(engine::Archive& archive);

    std::int64_t Id = 0;
    ChestKind Type;
    std::int64_t TimeOpen = 0;  // seconds
    std::int64_t Gold = 0;
    std::vector<std::int64_t> CardSlots;                 // one draw each, of that rarity; -1: of any, by weight
    std::vector<game::RareDescription> RareDescription;  // common, epic, legendary
    std::vector<game::CardsByDefault> CardsByDefault;    // if there are any, the chest gives these and draws nothing
};

}  // namespace game
