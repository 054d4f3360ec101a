#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/base/Archive.h"
#include "game/arena/BattleHistory.h"
#include "game/battle/BattleManager.h"

namespace game {
class BattleDefinition;

// A battle as this device remembers it, until the player's castle has booked it.
class BattleRecord {
public:
    void Describe(engine::Archive& archive);

    std::optional<BattleDefinition> Definition() const;  // empty if the campaign no longer has the battle's castle
    bool IsByGoals() const;                              // true: decided on the map, not because somebody left
    bool IsFought() const;                               // true: fought to its end, or until the opponent left
    // Stores the battle's present state on this device, unless the player only watches the battle.
    void Keep() const;

    static constexpr const char* kind = "battle";

    std::string name;
    game::GameMode mode = GameMode::Map;
    std::int64_t castle = 0;
    int league = -1;  // -1: outside the arena

    GameOverState state = GameOverState::Lose;  // a player who closes the game before the decision has left the battle
    GameOverStatus status = GameOverStatus::Left;
    int castleLevel = 0;     // the age of the player's own castle when the battle was decided
    std::int64_t ended = 0;  // when the battle was decided, by the services' clock; 0: not yet
    bool isSeen = false;
    bool isSure = false;  // the services were already asked for the real result

    // The fields below are only used in the arena.
    bool isForCups = false;
    std::optional<int> season;  // the season in which the battle began; 0: between two seasons
    // When the battle began, if a lost connection has ended it; otherwise 0. If the services were stopped meanwhile,
    // the battle doesn't count.
    std::int64_t cutOff = 0;
    BattleData shown;  // who fought, with their ratings before the battle
};

}  // namespace game
