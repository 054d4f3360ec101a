#include "game/battle/Verdict.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <string>
#include <utility>

#include "engine/phone/Device.h"
#include "framework/core/TimeModule.h"
#include "game/battle/BattleSettings.h"
#include "game/common/P.h"
#include "game/players/PlayerController.h"
#include "game/players/targets/TargetsController.h"
#include "game/progress/Saves.h"

namespace game {

namespace {

constexpr const char *keptKey = "last_battle_kept", *stateKey = "last_battle_result", *statusKey = "last_battle_status";
constexpr const char *modeKey = "last_battle_mode", *castleKey = "last_battle_castle";
constexpr const char *levelKey = "last_battle_castle_level", *endedKey = "last_battle_ended";
constexpr const char* deviceKey = "last_battle_device";  // on which it is fought
// All that a save tells of a battle, with what ArenaResult adds.
constexpr const char* ofABattle[] = {keptKey,
                                     stateKey,
                                     statusKey,
                                     modeKey,
                                     castleKey,
                                     levelKey,
                                     endedKey,
                                     deviceKey,
                                     "battle_going",
                                     "last_battle",
                                     "last_battle_name",
                                     "last_battle_cut_off",
                                     "last_battle_season",
                                     "last_enemy_rating",
                                     "last_own_rating"};
constexpr const char* othersKey = "last_battles_elsewhere";  // by device

std::string ThisDevice() { return engine::Device::Get().Data().id; }

engine::Json BattlesElsewhere() {
    const engine::Json* saved = Saves::Get().GetObject(othersKey);
    return saved && saved->is_object() ? *saved : engine::Json::object();
}

// The save has room for one battle. That of another device waits there until somebody opens the game on it.
void PutAside() {
    Saves& saves = Saves::Get();
    const std::string device = saves.GetString(deviceKey);
    if (!saves.GetBoolean(keptKey) || device.empty() || device == ThisDevice())
        return;
    engine::Json all = BattlesElsewhere(), battle;
    for (const char* key : ofABattle)
        if (const engine::Json* value = saves.GetObject(key))
            battle[key] = *value;
    all[device] = std::move(battle);
    saves.PutObject(othersKey, all);
    saves.PutBoolean(keptKey, false);
}

void TakeBack() {
    engine::Json all = BattlesElsewhere();
    const auto own = all.find(ThisDevice());
    if (own == all.end())
        return;
    const engine::Json battle = std::move(*own);
    all.erase(own);
    Saves& saves = Saves::Get();
    saves.PutObject(othersKey, all);
    PutAside();
    for (const char* key : ofABattle)
        saves.PutObject(key, battle.is_object() ? battle.value(key, engine::Json()) : engine::Json());
}

const std::vector<MetaCastle>& CastlesOf(GameMode mode) {
    const CastlesConfig& all = *P::Get().castlesConfig;
    return ArenaMode(mode) ? all.Arenas : mode == GameMode::Tutorial ? all.Tutorials : all.MetaCastles;
}

}  // namespace

void Verdict::Begin() {
    PutAside();
    state = GameOverState::Lose;
    status = GameOverStatus::Left;
    castleLevel = 0;
    ended = 0;
    isDecided = false;
}

bool Verdict::Decide(GameOverState gameOverState, GameOverStatus gameOverStatus) {
    if (isDecided)
        return false;
    isDecided = true;
    state = gameOverState;
    status = gameOverStatus;
    // The last goal has fallen just before, and nobody has looked yet.
    if (state == GameOverState::Lose && status != GameOverStatus::GoalFailed && TargetsController::Get().AreReached()) {
        state = GameOverState::Win;
        status = GameOverStatus::GoalAchieved;
    }
    const PlayerController* player = BattleManager::ThisPlayerController();
    castleLevel = player ? player->CastleLevel() : 0;
    ended = framework::TimeModule::ServiceTime();
    return true;
}

void Verdict::Correct(GameOverState gameOverState, GameOverStatus gameOverStatus) {
    state = gameOverState;
    status = gameOverStatus;
}

bool Verdict::IsByGoals() const {
    return status == GameOverStatus::GoalAchieved || status == GameOverStatus::GoalFailed ||
           status == GameOverStatus::CastleDestroyed;
}

bool Verdict::IsFought() const {
    return IsByGoals() || status == GameOverStatus::OpponentLeftOrDisconnected || status == GameOverStatus::Debug;
}

void Verdict::Keep(const BattleDefinition& battle) const {
    Saves& saves = Saves::Get();
    saves.PutBoolean(keptKey, true);
    saves.PutInt(stateKey, static_cast<int>(state));
    saves.PutInt(statusKey, static_cast<int>(status));
    saves.PutInt(modeKey, static_cast<int>(battle.GameMode));
    saves.PutLong(castleKey, battle.CastleConfig.Id);
    saves.PutInt(levelKey, castleLevel);
    saves.PutLong(endedKey, ended);
    saves.PutString(deviceKey, ThisDevice());
    saves.Save();
}

std::optional<BattleDefinition> Verdict::Recall() {
    TakeBack();
    const Saves& saves = Saves::Get();
    const std::string device = ThisDevice();
    if (!saves.GetBoolean(keptKey) || saves.GetString(deviceKey, device) != device)
        return {};  // on another one it may still go on
    state = static_cast<GameOverState>(saves.GetInt(stateKey));
    status = static_cast<GameOverStatus>(saves.GetInt(statusKey));
    castleLevel = saves.GetInt(levelKey);
    ended = saves.GetLong(endedKey);
    BattleDefinition battle;
    battle.GameMode = static_cast<GameMode>(saves.GetInt(modeKey));
    battle.NetGame = battle.GameMode == GameMode::QuickPvP || battle.GameMode == GameMode::CustomPvP;
    const std::vector<MetaCastle>& castles = CastlesOf(battle.GameMode);
    const auto castle = std::ranges::find(castles, saves.GetLong(castleKey), &MetaCastle::Id);
    if (castle != castles.end())
        battle.CastleConfig = *castle;
    return battle;
}

void Verdict::Forget() const { Saves::Get().PutBoolean(keptKey, false); }

}  // namespace game
