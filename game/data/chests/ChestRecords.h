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
    std::int64_t LevelAvailable = 0;  // from this arena league on, chests can contain the card
    std::int64_t Weight = 0;
};

// The cards from which chests or the store draw.
class PoolCards {
public:
    void Describe(engine::Archive& archive);

    std::vector<Card> CommonCards;
    std::vector<Card> EpicCards;
    std::vector<Card> LegendaryCards;
};

// How many cards of one rarity a chest contains.
class RareDescription {
public:
    void Describe(engine::Archive& archive);

    std::int64_t MaxCount = 0;  // the highest number of draws; 0: no limit
    std::int64_t Weight = 0;    // how likely this rarity is in slots that allow any
    std::int64_t MinCards = 0;  // the fewest cards in one draw; MaxCards: the most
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
    std::vector<std::int64_t> CardSlots;  // for each draw, the rarity of its cards; -1: any rarity, by weight
    std::vector<game::RareDescription> RareDescription;  // common, epic, legendary
    std::vector<game::CardsByDefault> CardsByDefault;    // if not empty, the chest contains exactly these cards
};

}  // namespace game
