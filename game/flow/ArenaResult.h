#pragma once

#include "game/common/Singleton.h"

namespace game {
class BattleSettings;
class PlayerData;
enum class GameOverState;

// What the last battle in the arena has done to the ratings of both players.
class ArenaResult : public Singleton<ArenaResult> {
public:
    void Book(const BattleSettings& battle, GameOverState state);  // tells the server, and remembers the battle

    // Somebody closed the game in the middle of a battle for rating: he has lost it.
    static void BookInterrupted();

    int ratingPlayerDelta = 0, ratingEnemyDelta = 0;

private:
    void Remember(const PlayerData& player, const PlayerData& enemy) const;
};

}  // namespace game
