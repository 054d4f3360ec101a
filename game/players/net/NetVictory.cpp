#include "game/players/net/NetVictory.h"

#include "engine/base/Text.h"
#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/data/Log.h"
#include "engine/rooms/ValueRecord.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/Verdict.h"
#include "game/battle/net/PhotonManager.h"
#include "game/data/castles/CastlesConfig.h"
#include "game/players/PlayerController.h"
#include "game/players/net/PlayerActions.h"
#include "game/units/MapObject.h"

namespace game {

namespace {

constexpr float untilProven = 3;  // real seconds in which a reported victory must become visible here

bool HasCastle(const Member& member) {
    const MapObject* castle = member.PlayerController ? member.PlayerController->FirstCastle() : nullptr;
    return castle && castle->Health.Hp > 0;
}

// Checks the winner's goals as far as this device can see them: the enemies' castles, and the gold that the winner's
// workers have brought home.
bool HasWon(const PlayerController& winner) {
    for (const std::string& goal : BattleManager::CastleConfig().EndTarget)
        if (const std::size_t gold = goal.find("collect_gold:"); gold != goal.npos)
            if (winner.PlayerCraftGold >= engine::ToNumber<std::int64_t>(goal.substr(goal.find(':') + 1)).value_or(0))
                return true;
    for (const Member* enemy : BattleManager::GetEnemyPlayers(*winner.Member, false))
        if (HasCastle(*enemy))
            return false;
    return true;
}

GameOverState Opposite(GameOverState state) {
    return state == GameOverState::Win    ? GameOverState::Lose
           : state == GameOverState::Lose ? GameOverState::Win
                                          : GameOverState::Tie;
}

void End(GameOverState heard) {
    BattleManager::Get().GameOver(
        heard, heard == GameOverState::Win ? GameOverStatus::GoalAchieved : GameOverStatus::GoalFailed);
}

}  // namespace

void NetVictory::Begin() { waiting.Stop(); }

void NetVictory::Tell(GameOverState mine) const {
    const actions::PlayerGameOver action{static_cast<int>(mine)};
    if (const Member* me = BattleManager::ThisPlayer())
        PhotonManager::Get().SendPlayerActionEvent(action.Action, me->Id, engine::AsValues(action));
}

void NetVictory::Hear(const PlayerController& player, GameOverState his) {
    const Member* me = BattleManager::ThisPlayer();
    if (!me || !BattleManager::IsRunning())
        return;
    const GameOverState heard = player.Member->Team == me->Team ? his : Opposite(his);
    // A player who reports a defeat is believed. Any better result must be visible from here as well.
    const bool isTrue = heard == GameOverState::Win || HasWon(player);
    Verdict& verdict = Verdict::Get();
    if (verdict.IsDecided()) {
        if (verdict.IsByGoals() && heard != verdict.State() && isTrue)
            verdict.Correct(GameOverState::Tie, GameOverStatus::GoalFailed);
    } else if (isTrue) {
        End(heard);
    } else {
        waiting = engine::App::Get().Start(Doubt(&player, heard));
    }
}

// Waits a moment, because the last hit may still be on its way. If the victory isn't confirmed, only the player who
// claims it stops playing.
engine::Task<> NetVictory::Doubt(engine::Ref<const PlayerController> winner, GameOverState heard) {
    const double end = engine::Clock::Get().RealTime() + untilProven;
    co_await engine::Until([&] { return !winner || HasWon(*winner) || engine::Clock::Get().RealTime() >= end; });
    if (!winner || !BattleManager::IsRunning())
        co_return;
    if (HasWon(*winner))
        End(heard);
    else
        engine::Log(engine::LogLevel::Warning, "The other player claims a victory, but has not won here.");
}

}  // namespace game
