#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Task.h"
#include "game/common/Singleton.h"

namespace game {
class BattleData;
class BattleSettings;
class PlayerData;
enum class GameOverState;

// What the last battle in the arena has done to the ratings of both players.
class ArenaResult : public Singleton<ArenaResult> {
public:
    // From the first moment of a battle for rating the save holds how it counts if the game ends before the battle:
    // he has lost, unless both devices knew already that he has not.
    static void SaveBattleGoing(const BattleSettings& battle);
    static void Foresee(GameOverState state);
    static void CutOff(std::int64_t seconds);      // the connection is lost, so long after the battle began
    static void Annul(const std::string& battle);  // the server was away: it counts for nobody

    void Book(const BattleSettings& battle, GameOverState state);  // tells the server, and remembers the battle
    static void BookInterrupted();                                 // and tells the player

    int ratingPlayerDelta = 0, ratingEnemyDelta = 0;

private:
    bool asksOfLast = false;  // how it has ended
    static engine::Task<> BookLost();
    static void BookInterrupted(GameOverState state);
    void SaveBattleHistory(const PlayerData& player, const PlayerData& enemy) const;
    static BattleData DataOf(const PlayerData& player, const PlayerData& enemy);
};

}  // namespace game
