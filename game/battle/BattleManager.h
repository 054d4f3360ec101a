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
enum class GameOverState { Tie, Win, Lose };  // for the player at this device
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

// Begins a battle, ends it once, and knows who fights in it.
class BattleManager : public Singleton<BattleManager> {
public:
    void StartBattle(std::shared_ptr<BattleSettings> settings);  // refused while another one is on
    void Enter(std::shared_ptr<BattleSettings> settings);  // one that the caller has set up himself: it runs at once
    // Decides it, once, and shows the result so many seconds later. Refused unless one is running.
    void GameOver(GameOverState gameOverState, GameOverStatus gameOverStatus, float shownAfter = 0);

    void Leave();             // without a result, also while it loads
    void ResetBattleState();  // another battle may begin, whatever became of this one

    // While somebody holds it, no prize opens by itself. Whoever looks for a battle has it, and the battle itself until
    // the menu is seen again.
    std::shared_ptr<void> KeepPrizesBack();
    void AwaitMenu() { withoutPrizes = KeepPrizesBack(); }  // the game starts
    void OnMenu() { withoutPrizes.reset(); }

    engine::Event<> playTutorial;  // the battle has begun: now a lesson may
    engine::Event<> onRunning;     // all is set up, and nobody has moved yet

    // The running battle, and afterwards the last one. Those that answer by reference throw before the first.
    static game::BattleState BattleState() { return Get().state; }
    static bool IsRunning() { return BattleState() == game::BattleState::Running; }
    static bool HasSettings() { return Get().settings != nullptr; }
    static const BattleSettings& Settings();
    static const MetaCastle& CastleConfig();
    static game::GameMode GameMode();
    static bool IsNetGame();
    static bool IsRatingGame();
    static bool IsTutorial();
    static std::span<const std::unique_ptr<Member>> Players();  // empty without a battle
    static Member* ThisPlayer();                                // none
    static PlayerController* ThisPlayerController();            // none
    static std::shared_ptr<Member> Share(Member& member);       // keeps the whole battle's definition

    // In the order of the players. Of a number that nobody has: none.
    static std::vector<Member*> GetOtherPlayers(const Member& member);
    static std::vector<Member*> GetOtherPlayers(int id);
    static std::vector<Member*> GetEnemyPlayers(const Member& member, bool countNeutrals);
    static std::vector<Member*> GetEnemyPlayers(int id, bool countNeutrals);
    static Member* FindPlayerById(int id);  // none, and an error in the log
    static PlayerController* FindPlayerControllerById(int id);

private:
    bool Accept(std::shared_ptr<BattleSettings> next);  // false: another battle is still on
    engine::Task<> SetUp();
    void SceneLoaded(game::BattleState next);
    engine::Task<> EndAfter(float seconds);
    void End();
    engine::Task<> DisposeNextFrame();

    std::shared_ptr<BattleSettings> settings;
    game::BattleState state = game::BattleState::None;
    engine::TaskHandle setUp, ending;
    std::shared_ptr<void> withoutPrizes;
    std::weak_ptr<void> keptBack;  // by anybody
};

}  // namespace game
