#include "game/battle/Verdict.h"

#include "engine/data/Keys.h"
#include "framework/core/SaveTogether.h"
#include "framework/core/TimeModule.h"
#include "game/arena/ArenaResult.h"
#include "game/battle/BattleSettings.h"
#include "game/players/PlayerController.h"
#include "game/players/targets/TargetsController.h"
#include "game/progress/Saves.h"

namespace game {

// Whoever closes the game in a battle for cups has lost it.
void Verdict::Begin(const BattleSettings& settings) {
    isDecided = false;
    battle = {};
    battle.name = engine::Keys::Get().Identifier();
    battle.mode = settings.GameMode;
    battle.castle = settings.CastleConfig.Id;
    battle.league = settings.ArenaId;
    ArenaResult::Begin(settings, battle);
    if (battle.isForCups)
        battle.Keep();
}

bool Verdict::Decide(GameOverState gameOverState, GameOverStatus gameOverStatus) {
    if (isDecided)
        return false;
    isDecided = true;
    battle.state = gameOverState;
    battle.status = gameOverStatus;
    // The last goal has fallen just before, and nobody has looked yet.
    if (State() == GameOverState::Lose && Status() != GameOverStatus::GoalFailed &&
        TargetsController::Get().AreReached()) {
        battle.state = GameOverState::Win;
        battle.status = GameOverStatus::GoalAchieved;
    }
    const PlayerController* player = BattleManager::ThisPlayerController();
    battle.castleLevel = player ? player->CastleLevel() : 0;
    battle.ended = framework::TimeModule::ServiceTime();
    battle.Keep();
    framework::ByItself([] { Saves::Get().Save(); });  // what the player has dug up and quests have counted until now
    return true;
}

void Verdict::Correct(GameOverState gameOverState, GameOverStatus gameOverStatus) {
    battle.state = gameOverState;
    battle.status = gameOverStatus;
    battle.Keep();
}

void Verdict::CutOff(std::int64_t seconds) {
    if (!battle.isForCups)
        return;
    battle.cutOff = framework::TimeModule::ServiceTime() - seconds;
    battle.Keep();
}

}  // namespace game
