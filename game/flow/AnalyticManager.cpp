/*
 * Builds the game's analytics events as nested JSON and hands them to the analytics feature. Most
 * methods put their details under keys such as a level or an id, and many add the day, the session
 * and the number of fights through Today or TodayWithFights. Send is the common way out for
 * events; the user profile goes to the feature directly. Values are read from Saves, the upgrade
 * worker and BattleManager at the moment of the call, so a method must be called while these still
 * describe what is reported.
 */
#include "game/flow/AnalyticManager.h"

#include <nlohmann/json.hpp>

#include "engine/base/Enums.h"
#include "foundation/DateUtils.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/services/AnalyticsFeature.h"
#include "game/common/P.h"
#include "game/data/InfoUpgrade.h"
#include "game/data/MainGameData.h"
#include "game/data/PerkModel.h"
#include "game/flow/BattleManager.h"
#include "game/flow/BattleSettings.h"
#include "game/flow/Saves.h"
#include "game/players/PerkProcessor.h"
#include "game/units/UpgradeWorker.h"

namespace game {

using engine::Json;

namespace {

void Send(const std::string& name, Json parameters) {
    // Without the analytics feature, the event is dropped silently, so callers needn't check for
    // it.
    if (auto* analytics = framework::QNGC::Feature<framework::AnalyticsFeature>())
        analytics->SendEvent(name, std::move(parameters));
}

Json Today() {
    const auto* core = framework::QNGC::Feature<framework::CoreDefaultsFeature>();
    // Dividing by the seconds in a day turns the total time into a day number. The session is 0 if
    // the core feature is missing.
    return {{"day", framework::TimeModule::TotalTime() / foundation::DateUtils::SecondsInDay},
            {"session", core ? core->SessionsCount() : 0}};
}

Json TodayWithFights() {
    Json today = Today();
    today["fight_number"] = Saves::Get().GetInt("count_all_fight");
    return today;
}

// The worker counts levels from 0 and the events from 1: a stored level of 0 is sent as "level_1".
// As the level is read here, an upgrade must be applied before it is reported if the new level is
// to be sent.
int LevelOf(const InfoUpgrade& upgrade) { return P::Get().MenuUpgradeWorker->GetStateUpgrade(upgrade).level + 1; }
std::string LevelKey(int level) { return "level_" + std::to_string(level); }

}  // namespace

void AnalyticManager::SendTutorialGuyText(const std::string& text) const { Send("tutorial", {{"every_stage", text}}); }

void AnalyticManager::TutorialEnded(bool skip) const {
    // The key alone tells that the tutorial was skipped, so its text is empty. Otherwise the event
    // has no parameters.
    Send("tutorial_ended", skip ? Json{{"tutorial_skipped", ""}} : Json::object());
}

void AnalyticManager::SendBuySomeForCrystals(BuySomeForCrystal kind, std::int64_t amount, int idUnit) const {
    // Only units have an id to report; for the other kinds idUnit is ignored and null is sent.
    // Unit 12 for 50 crystals gives {"source": {"units": 12}, "amount": 50}.
    const Json source = kind == BuySomeForCrystal::units ? Json(idUnit) : Json();
    Send("crystals", {{"source", {{engine::NameOf(kind), source}}}, {"amount", amount}});
}

void AnalyticManager::SendChestOpenAnalytic(TypeChestOpen type, std::int64_t id, bool isOpenByCrystal) const {
    Json chest = TodayWithFights();
    // Only this type of chest reports whether crystals opened it; for the others isOpenByCrystal
    // has no effect.
    if (type == TypeChestOpen::win_chest)
        chest["open_by_crystals"] = isOpenByCrystal ? "yes" : "no";
    Send("chests", {{engine::NameOf(type), {{std::to_string(id), std::move(chest)}}}});
}

void AnalyticManager::SendUpgradeTownhallAnalytics(const InfoUpgrade& upgrade) const {
    Send("city_hall_upgrade", {{LevelKey(LevelOf(upgrade)), TodayWithFights()}});
}

void AnalyticManager::SendUpgradeUnitAnalytic(const ModelSpawnMapObject& unit, const InfoUpgrade& upgrade) const {
    // The word is used both in the event's name and in the key. A tower with id 7 that the worker
    // has at level 2 sends "turret_upgrade" with {"7_turret": {"level_3": ...}}.
    const std::string kind = unit.categorySpawnObject == CategorySpawnObject::Towers ? "turret" : "unit";
    Send(kind + "_upgrade",
         {{std::to_string(unit.idObject) + "_" + kind, {{LevelKey(LevelOf(upgrade)), TodayWithFights()}}}});
}

void AnalyticManager::SendPerkUpgradeAnalytics(const IPerk& perk) const {
    // The perk gives its own level, which is used as it is, without the 1 that LevelOf adds for
    // upgrades.
    Send("perks_upgrade",
         {{std::to_string(perk.GetPerkModel().Id) + "_perk", {{LevelKey(perk.GetLevel()), TodayWithFights()}}}});
}

// Shared by the four kinds of fights, which become keys of the same event. The result is told by
// which key is there, "win" or "lose"; its value is the bot's name, which is empty except for
// SendCompleteGameAnalytic.
void AnalyticManager::SendFight(const char* kind, bool isWin, GameOverStatus status, const std::string& botName) {
    Json fight = Today();
    fight[isWin ? "win" : "lose"] = botName;
    // Comes from the current castle configuration, so the event must be sent before another map is
    // chosen.
    fight["map_id"] = BattleManager::CastleConfig().MapId;
    fight["gameover_reason"] = engine::NameOf(status);
    Send("complete_fights", {{kind, std::move(fight)}});
}

void AnalyticManager::SendQuickGameAnalytic(bool isWin, GameOverStatus status) const {
    SendFight("quick_game", isWin, status, "");
}

void AnalyticManager::SendCustomGameAnalytic(bool isWin, GameOverStatus status) const {
    SendFight("own_game", isWin, status, "");
}

void AnalyticManager::SendMapGameAnalytic(bool isWin, GameOverStatus status) const {
    SendFight("map_game", isWin, status, "");
}

void AnalyticManager::SendCompleteGameAnalytic(bool isWin, GameOverStatus status, const std::string& botName) const {
    SendFight("fights_number", isWin, status, botName);
}

void AnalyticManager::SendReportUserProfile() const {
    auto* analytics = framework::QNGC::Feature<framework::AnalyticsFeature>();
    if (!analytics)
        return;
    const Saves& saves = Saves::Get();
    Json profile = {{"fight_number", saves.GetInt("count_all_fight")}};
    // Adds one entry for each slot of the chosen deck. If deck_id is 1 and "slots_units1" holds 5
    // and 9, the profile gets slot_1 = "5" and slot_2 = "9". An empty deck adds nothing.
    const auto addDeck = [&](const char* slots, const char* chosen, const std::string& prefix) {
        int slot = 0;
        for (int id : saves.GetArray(slots + std::to_string(saves.GetInt(chosen))))
            profile[prefix + std::to_string(++slot)] = std::to_string(id);
    };
    addDeck("slots_units", "deck_id", "slot_");
    addDeck("slots_tower", "deck_tower_id", "slot_turret_");
    // The first castle among the models sets the level. Without one, the profile has no
    // city_hall_level.
    for (const auto& model : MainGameData::Get().unitsModel())
        if (const auto* castle = dynamic_cast<const ModelSpawnMapObject*>(model.get());
            castle && castle->categorySpawnObject == CategorySpawnObject::Castle) {
            profile["city_hall_level"] = LevelOf(*castle->GetUpgrade());
            break;
        }
    analytics->ReportUserProfile(std::move(profile));
}

// Groups the events of the lobby by the kind of game, so that each step is a key below
// "quick_game" or "custom_game".
static void SendLobby(const char* game, engine::Json news) { Send("lobby_statistic", {{game, std::move(news)}}); }

void AnalyticManager::SendQuickGameStarted(bool isEnemyAwait) const {
    // The steps have no details, so their value is null and only the key counts. If an enemy is
    // already waiting, both keys go out in one event.
    engine::Json news = {{"search_started", nullptr}};
    if (isEnemyAwait)
        news["enemy_awaits_click"] = nullptr;
    SendLobby("quick_game", std::move(news));
}

void AnalyticManager::SendQuickGameCanceled() const { SendLobby("quick_game", {{"search_canceled", nullptr}}); }
void AnalyticManager::SendQuickGameFailed() const { SendLobby("quick_game", {{"search_failed", nullptr}}); }
void AnalyticManager::SendCustomGameCreated() const { SendLobby("custom_game", {{"room_created", nullptr}}); }
void AnalyticManager::SendCustomGameClosed(bool anyoneJoined) const {
    // Unlike the other steps, this one has a value: true if anyone had joined the room.
    SendLobby("custom_game", {{"room_closed", anyoneJoined}});
}

}  // namespace game
