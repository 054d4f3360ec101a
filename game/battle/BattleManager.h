#pragma once

#include <memory>
#include <span>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "game/battle/GameMode.h"
#include "game/common/Singleton.h"

namespace game {
class BattleSettings;
class Member;
class MetaCastle;
class PlayerController;

enum class BattleState { None, Initializing, Running, Ended };
enum class GameOverState { Tie, Win, Lose };
enum class GameOverStatus {
    GoalAchieved,
    GoalFailed,
    CastleDestroyed,
    Disconnected,
    OpponentLeftOrDisconnected,
    Left,
    LongPause,
    PausePvP,
    Debug
};

class BattleManager : public Singleton<BattleManager> {
public:
    void StartBattle(std::shared_ptr<BattleSettings> settings);  // refused while another battle loads or runs
    // Starts a battle that the caller has already set up, without loading anything.
    void Enter(std::shared_ptr<BattleSettings> settings);
    // Decides the battle now, and shows the result after `shownAfter` seconds or later. Only the first call in a battle
    // counts.
    void GameOver(GameOverState gameOverState, GameOverStatus gameOverStatus, float shownAfter = 0);

    void Leave();             // ends the battle undecided, even while it still loads
    void ResetBattleState();  // allows another battle to begin, even if this one still loads or runs

    // No prize opens by itself while somebody keeps the returned handle.
    std::shared_ptr<void> HoldPrizes();
    void HoldPrizesUntilMenu() { prizeHold = HoldPrizes(); }
    void OnMenu() { prizeHold.reset(); }

    engine::Event<> playTutorial;  // raised when the player sees the battle, so that a lesson can begin
    engine::Event<> onRunning;

    // About the running battle, or about the last one if none is running. Before the first battle, Settings(),
    // CastleConfig() and GameMode() throw.
    static game::BattleState BattleState() { return Get().state; }
    static bool IsRunning() { return BattleState() == game::BattleState::Running; }
    static bool HasSettings() { return Get().settings != nullptr; }
    static const BattleSettings& Settings();
    static const MetaCastle& CastleConfig();
    static game::GameMode GameMode();
    static bool IsNetGame();
    static bool IsRatingGame();
    static bool IsTutorial();
    static std::span<const std::unique_ptr<Member>> Players();
    static Member* ThisPlayer();
    static PlayerController* ThisPlayerController();
    static std::shared_ptr<Member> Share(Member& member);  // the pointer keeps the whole battle's settings alive

    static std::vector<Member*> GetOtherPlayers(const Member& member);
    static std::vector<Member*> GetOtherPlayers(int id);
    static std::vector<Member*> GetEnemyPlayers(const Member& member, bool countNeutrals);
    static std::vector<Member*> GetEnemyPlayers(int id, bool countNeutrals);
    static Member* FindPlayerById(int id);
    static PlayerController* FindPlayerControllerById(int id);

private:
    bool Accept(std::shared_ptr<BattleSettings> next);
    engine::Task<> SetUp();
    void SceneLoaded(game::BattleState next);
    engine::Task<> EndAfter(float seconds);
    void End();
    engine::Task<> DisposeNextFrame();

    std::shared_ptr<BattleSettings> settings;
    game::BattleState state = game::BattleState::None;
    engine::TaskHandle setUp, ending;
    std::shared_ptr<void> prizeHold;
    std::weak_ptr<void> lastHold;
};

}  // namespace game
