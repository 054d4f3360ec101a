#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/base/Archive.h"
#include "game/arena/BattleHistory.h"
#include "game/battle/BattleManager.h"

namespace game {
class BattleDefinition;

// A battle as this device remembers it, from its beginning until the player's castle has booked it.
class BattleRecord {
public:
    void Describe(engine::Archive& archive);

    std::optional<BattleDefinition> Definition() const;  // none: today's numbers lack its castle
    bool IsByGoals() const;                              // nobody has left
    bool IsFought() const;                               // to an end: it counts as a battle
    void Keep() const;                                   // on this device, in place of what it knew of this battle

    static constexpr const char* kind = "battle";  // among the device's deliveries

    std::string name;  // the services know it by this one
    game::GameMode mode = GameMode::Map;
    std::int64_t castle = 0;  // that was attacked
    int league = -1;          // -1: outside the arena

    GameOverState state = GameOverState::Lose;  // until it is decided: whoever closes the game has left
    GameOverStatus status = GameOverStatus::Left;
    int castleLevel = 0;     // the player's own one, when it was decided
    std::int64_t ended = 0;  // when that was, by the services' clock; 0: never
    bool isSeen = false;     // the player knows how it has ended
    bool isSure = false;     // the services have been asked about a defeat that he has not seen

    // In the arena.
    bool isForCups = false;
    std::optional<int> season;  // in which it began; 0: between two
    std::int64_t cutOff = 0;    // when it began, if the connection was lost in it
    BattleData shown;           // who fought, with the ratings from before
};

}  // namespace game
