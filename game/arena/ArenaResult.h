#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/core/Task.h"
#include "game/battle/BattleSettings.h"
#include "game/common/Singleton.h"

namespace game {
class BattleData;
class PlayerData;

// What the last battle in the arena has done to the ratings of both players.
class ArenaResult : public Singleton<ArenaResult> {
public:
    // From the first moment of a battle for rating the save holds how it counts if the game ends before the battle.
    static void SaveBattleGoing(const BattleSettings& battle);
    static void CutOff(std::int64_t seconds);  // the connection is lost, so long after the battle began
    static void Annul(const std::string& battle, const char* why);  // it brings no cups after all; why: a text

    void Book(const BattleSettings& battle);  // tells the server, and remembers the battle

    // For who has closed the game before he saw the result. He is told how it has ended.
    static bool IsInterrupted();                           // the save holds such a battle for rating
    void BookInterrupted(const BattleDefinition& battle);  // as the verdict says, unless the server knows better
    bool IsAsking() const { return interrupted.has_value(); }
    void BookInterrupted();  // without waiting for the server: the next battle takes its place in the save

    int ratingPlayerDelta = 0, ratingEnemyDelta = 0;
    bool isHandedOver = false;  // the same one has left again and again: that earns neither gold nor chests

private:
    static engine::Task<> AskServer();
    void SaveBattleHistory(const PlayerData& player, const PlayerData& enemy) const;
    static BattleData DataOf(const PlayerData& player, const PlayerData& enemy);

    std::optional<BattleDefinition> interrupted;  // the server is being asked for it
};

}  // namespace game
