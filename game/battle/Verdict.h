#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "game/battle/BattleManager.h"
#include "game/common/Singleton.h"

namespace engine {
class JsonView;
}

namespace game {
class BattleDefinition;

// How a battle ends. It is decided once: when the last goal is reached, when the own castle falls, or when somebody
// leaves. From then on nothing changes it, not even the end of the game. Whoever wants to know how a battle has ended
// asks here: the result, cups, quests, the campaign and the next start.
class Verdict : public Singleton<Verdict> {
public:
    void Begin();                                                              // a new battle
    bool Decide(GameOverState gameOverState, GameOverStatus gameOverStatus);   // false: it was decided before
    void Correct(GameOverState gameOverState, GameOverStatus gameOverStatus);  // the others know better

    bool IsDecided() const { return isDecided; }
    GameOverState State() const { return state; }  // until then he has lost: who closes the game has left
    GameOverStatus Status() const { return status; }
    int CastleLevel() const { return castleLevel; }  // the own one's, when it was decided
    std::int64_t Ended() const { return ended; }     // when that was, by the server's clock; 0: never
    bool IsByGoals() const;                          // nobody has left
    bool IsFought() const;                           // to an end: it counts as a battle

    // For who closes the game before he has seen the result. The device remembers it, and each castle which of its
    // battles it has booked: one that was begun, or lost, makes no new state of the castle.
    void Keep(const BattleDefinition& battle);
    std::optional<BattleDefinition> Recall();  // its battle, and it holds again; none: nothing is left to be booked
    bool IsLast() const { return isLast; }     // else he has fought since, and knows how it ended
    void Forget();                             // all is booked

private:
    BattleDefinition Recall(const engine::JsonView& told);

    std::string name, place;  // the battle's: on which device it was fought, and for which services
    GameOverState state = GameOverState::Lose;
    GameOverStatus status = GameOverStatus::Left;
    int castleLevel = 0;
    std::int64_t ended = 0;
    bool isDecided = false;
    bool isKept = false, isLast = true;
};

}  // namespace game
