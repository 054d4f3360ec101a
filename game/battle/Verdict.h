#pragma once

#include <cstdint>

#include "game/battle/BattleRecord.h"
#include "game/common/Singleton.h"

namespace game {
class BattleSettings;

// The result of a battle. All code that needs it asks here. It is saved, so that it stays the same if the game is
// closed.
class Verdict : public Singleton<Verdict> {
public:
    void Begin(const BattleSettings& battle);
    bool Decide(GameOverState gameOverState, GameOverStatus gameOverStatus);
    // Replaces the result if the two devices have decided differently.
    void Correct(GameOverState gameOverState, GameOverStatus gameOverStatus);
    // Notes that the connection was lost after this many seconds of the battle.
    void CutOff(std::int64_t seconds);

    bool IsDecided() const { return isDecided; }
    GameOverState State() const { return battle.state; }
    GameOverStatus Status() const { return battle.status; }
    bool IsByGoals() const { return battle.IsByGoals(); }
    BattleRecord& Battle() { return battle; }

private:
    BattleRecord battle;
    bool isDecided = false;
};

}  // namespace game
