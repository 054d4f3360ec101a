#pragma once

#include <cstdint>

#include "game/battle/BattleRecord.h"
#include "game/common/Singleton.h"

namespace game {
class BattleSettings;

// How a battle ends. It is decided once: when the last goal is reached, when the player's castle falls, or when
// somebody leaves. After that, the result stays the same, even if the game is closed. The result's screen, cups, quests
// and the campaign all ask here.
class Verdict : public Singleton<Verdict> {
public:
    void Begin(const BattleSettings& battle);
    bool Decide(GameOverState gameOverState, GameOverStatus gameOverStatus);  // false: it was decided before
    // Replaces the result, if the two devices have decided differently.
    void Correct(GameOverState gameOverState, GameOverStatus gameOverStatus);
    // Notes that the connection was lost, and that the battle had lasted for this many seconds by then.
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
