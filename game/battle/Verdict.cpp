#include "game/battle/Verdict.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <string>
#include <utility>

#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "engine/data/Keys.h"
#include "engine/data/Preferences.h"
#include "engine/phone/Device.h"
#include "framework/backend/content/FileCodec.h"
#include "framework/core/AtServices.h"
#include "framework/core/QNGC.h"
#include "framework/core/SaveTogether.h"
#include "framework/core/TimeModule.h"
#include "framework/save/SaveFeature.h"
#include "framework/save/interfaces/ISaveProvider.h"
#include "game/battle/BattleSettings.h"
#include "game/common/P.h"
#include "game/players/PlayerController.h"
#include "game/players/targets/TargetsController.h"
#include "game/progress/Saves.h"

namespace game {

namespace {

constexpr const char *nameKey = "last_battle_name", *stateKey = "last_battle_result", *statusKey = "last_battle_status";
constexpr const char *modeKey = "last_battle_mode", *castleKey = "last_battle_castle", *arenaKey = "last_battle_arena";
constexpr const char *levelKey = "last_battle_castle_level", *endedKey = "last_battle_ended";
constexpr const char* goingKey = "battle_going";  // it is for cups
// All that a save tells of a battle, with what ArenaResult adds.
constexpr const char* ofABattle[] = {nameKey,
                                     stateKey,
                                     statusKey,
                                     modeKey,
                                     castleKey,
                                     arenaKey,
                                     levelKey,
                                     endedKey,
                                     goingKey,
                                     "last_battle",
                                     "last_battle_cut_off",
                                     "last_battle_season",
                                     "last_enemy_rating",
                                     "last_own_rating"};
constexpr const char* bookedKey = "last_battles_booked";  // their names, by device and services

// The device itself remembers the last battles that were fought on it: by the next start his castle may be another one,
// which he has taken over from his tablet. Cups are counted only by the services where he fought for them.
constexpr const char *onDeviceKey = "last_battles", *ofCastleKey = "castle", *placeKey = "place";
constexpr std::size_t mostOnDevice = 30;  // the services know more by their names, and count none of them twice

engine::Json BattlesOnDevice() {
    const auto text = framework::zelk::FileCodec::DecodeFile(engine::Preferences::Get().GetText(onDeviceKey));
    engine::Json all = text ? engine::ParseJson(*text, onDeviceKey) : engine::Json::object();
    for (engine::Json& battles : all)
        if (battles.is_object())  // older games remembered one
            battles = engine::Json::array({std::move(battles)});
    return all;
}

std::string ServicesOf(bool isForCups) { return isForCups ? "cups " + framework::MarkHere() : "none"; }
std::string PlaceOf(bool isForCups) { return engine::Device::Get().Data().id + " " + ServicesOf(isForCups); }

// A castle is known by the moment in which it was begun.
std::int64_t ThisCastle() {
    const auto* save =
        framework::QNGC::IsInternalInitiated() ? framework::QNGC::Feature<framework::SaveFeature>() : nullptr;
    return save && save->SaveManager() ? save->SaveManager()->FirstLaunchTime() : 0;
}

engine::Json Booked() {
    const engine::Json* booked = Saves::Get().GetObject(bookedKey);
    return booked && booked->is_object() ? *booked : engine::Json::object();
}

GameMode ModeOf(const engine::JsonView& told) { return static_cast<GameMode>(told[modeKey].Int()); }

const MetaCastle* CastleOf(const engine::JsonView& told) {
    const CastlesConfig& all = *P::Get().castlesConfig;
    const GameMode mode = ModeOf(told);
    const auto& castles = ArenaMode(mode) ? all.Arenas : mode == GameMode::Tutorial ? all.Tutorials : all.MetaCastles;
    const auto found = std::ranges::find(castles, told[castleKey].Long(), &MetaCastle::Id);
    return found == castles.end() ? nullptr : &*found;
}

// A castle of the campaign that today's published numbers lack falls as soon as they have it.
bool CanBeBooked(const engine::JsonView& told) { return ModeOf(told) != GameMode::Map || CastleOf(told); }

}  // namespace

void Verdict::Begin() {
    name = engine::Keys::Get().Identifier();
    isKept = false;
    if (Saves& saves = Saves::Get(); saves.GetBoolean(goingKey))  // on another device
        saves.PutBoolean(goingKey, false);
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

void Verdict::Keep(const BattleDefinition& battle) {
    Saves& saves = Saves::Get();
    isKept = true;
    place = PlaceOf(battle.RatingGame);
    saves.PutString(nameKey, name);
    saves.PutInt(stateKey, static_cast<int>(state));
    saves.PutInt(statusKey, static_cast<int>(status));
    saves.PutInt(modeKey, static_cast<int>(battle.GameMode));
    saves.PutLong(castleKey, battle.CastleConfig.Id);
    saves.PutInt(arenaKey, battle.ArenaId);
    saves.PutInt(levelKey, castleLevel);
    saves.PutLong(endedKey, ended);

    engine::Json all = BattlesOnDevice();
    engine::Json& battles = all[ServicesOf(battle.RatingGame)];
    if (battles.empty() || battles.back()[nameKey] != name)
        battles.push_back({});
    if (battles.size() > mostOnDevice)
        battles.erase(battles.begin());
    engine::Json& here = battles.back() = {{ofCastleKey, ThisCastle()}, {placeKey, place}};
    for (const char* key : ofABattle)
        if (const engine::Json* value = saves.GetObject(key))
            here[key] = *value;
    engine::Preferences& device = engine::Preferences::Get();
    device.Set(onDeviceKey, framework::zelk::FileCodec::Encode(engine::WriteJson(all)));
    device.Flush();
    framework::ByItself([&] { saves.Save(); });
}

// A castle that has booked one has booked all before it.
std::optional<BattleDefinition> Verdict::Recall() {
    const engine::Json all = BattlesOnDevice(), booked = Booked();
    for (const bool cups : {false, true}) {
        const auto battles = engine::JsonView(all)[ServicesOf(cups)].Items();
        const auto placeOf = [&](const engine::JsonView& told) {
            return told[placeKey].Text(PlaceOf(cups));  // another phone's, whose backup has come here
        };
        const auto isBooked = [&](const auto& one) {
            return one.second[nameKey].Text() == engine::JsonView(booked)[placeOf(one.second)].Text();
        };
        const auto last = std::find_if(battles.rbegin(), battles.rend(), isBooked);
        for (auto battle = last.base(); battle != battles.end(); ++battle)
            if (const engine::JsonView& told = battle->second;
                told[ofCastleKey].Long() == ThisCastle() && CanBeBooked(told)) {
                place = placeOf(told);
                isLast = battle + 1 == battles.end();
                return Recall(told);
            }
    }
    return {};
}

BattleDefinition Verdict::Recall(const engine::JsonView& told) {
    for (const char* key : ofABattle)
        Saves::Get().PutObject(key, told[key].Tree());
    isKept = true;
    name = told[nameKey].Text();
    state = static_cast<GameOverState>(told[stateKey].Int());
    status = static_cast<GameOverStatus>(told[statusKey].Int());
    castleLevel = told[levelKey].Int();
    ended = told[endedKey].Long();
    BattleDefinition battle;
    battle.GameMode = ModeOf(told);
    battle.ArenaId = told[arenaKey].Int(battle.ArenaId);
    battle.NetGame = battle.GameMode == GameMode::QuickPvP || battle.GameMode == GameMode::CustomPvP;
    if (const MetaCastle* castle = CastleOf(told))
        battle.CastleConfig = *castle;
    return battle;
}

void Verdict::Forget() {
    if (!std::exchange(isKept, false))
        return;
    engine::Json booked = Booked();
    booked[place] = name;
    Saves::Get().PutObject(bookedKey, booked);
}

}  // namespace game
