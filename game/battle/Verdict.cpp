#include "game/battle/Verdict.h"

#include "engine/data/RandomKeys.h"
#include "framework/core/SaveTogether.h"
#include "framework/core/TimeModule.h"
#include "game/arena/ArenaResult.h"
#include "game/battle/BattleSettings.h"
#include "game/players/PlayerController.h"
#include "game/players/targets/TargetsController.h"
#include "game/progress/Saves.h"

namespace game {

// A battle for cups or for a castle is stored from its beginning, as a defeat: a player who closes the game in it has
// lost.
void Verdict::Begin(const BattleSettings& settings) {
    isDecided = false;
    battle = {};
    battle.name = engine::RandomKeys::Get().Identifier();
    battle.mode = settings.GameMode;
    battle.castle = settings.CastleConfig.Id;
    battle.league = settings.ArenaId;
    ArenaResult::Begin(settings, battle);
    if (battle.isForCups || battle.mode == GameMode::Map)
        battle.Keep();
}

bool Verdict::Decide(GameOverState gameOverState, GameOverStatus gameOverStatus) {
    if (isDecided)
        return false;
    isDecided = true;
    battle.state = gameOverState;
    battle.status = gameOverStatus;
    // The last goal may have been reached just before, and not been noticed yet.
    if (State() == GameOverState::Lose && Status() != GameOverStatus::GoalFailed &&
        TargetsController::Get().AreReached()) {
        battle.state = GameOverState::Win;
        battle.status = GameOverStatus::GoalAchieved;
    }
    const PlayerController* player = BattleManager::ThisPlayerController();
    battle.castleLevel = player ? player->CastleLevel() : 0;
    battle.ended = framework::TimeModule::ServiceTime();
    battle.Keep();
    // The save contains what the battle has brought until now: gold from chests on the map, and the progress of quests.
    framework::ByItself([] { Saves::Get().Save(); });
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
