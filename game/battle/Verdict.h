#pragma once

#include <cstdint>

#include "game/battle/BattleRecord.h"
#include "game/common/Singleton.h"

namespace game {
class BattleSettings;

// How a battle ends. It is decided once: when the last goal is reached, when the own castle falls, or when somebody
// leaves. From then on nothing changes it, not even the end of the game. Whoever wants to know how a battle has ended
// asks here: the result, cups, quests and the campaign.
class Verdict : public Singleton<Verdict> {
public:
    void Begin(const BattleSettings& battle);
    bool Decide(GameOverState gameOverState, GameOverStatus gameOverStatus);   // false: it was decided before
    void Correct(GameOverState gameOverState, GameOverStatus gameOverStatus);  // the others know better
    void CutOff(std::int64_t seconds);  // the connection is lost, so long after the battle began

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
