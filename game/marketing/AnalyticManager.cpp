/*
 * Turns game events into nested parameters and sends them to the framework's analytics feature.
 * Most methods build a small tree, whose keys name the kind of event and the thing concerned, and
 * pass it to Send. Today and TodayWithFights supply the common leaves that tell when in the
 * player's progress it happened. The user profile takes another path: its values are added to the
 * feature one by one and then reported together. If the feature is missing, events and profile are
 * dropped without an error.
 */
#include "game/marketing/AnalyticManager.h"

#include <utility>

#include "engine/base/Enums.h"
#include "foundation/DateUtils.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/marketing/analytics/AnalyticsFeature.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/data/PerkModel.h"
#include "game/data/units/InfoUpgrade.h"
#include "game/players/PerkProcessor.h"
#include "game/progress/Saves.h"
#include "game/units/UpgradeWorker.h"

namespace game {

using framework::EventParameters;
using framework::EventValue;

namespace {

void Send(const std::string& name, EventParameters parameters) {
    // The feature is looked up for each event, so nothing here has to be set up before the first
    // call.
    if (auto* analytics = framework::QNGC::Feature<framework::AnalyticsFeature>())
        analytics->SendEvent(name, std::move(parameters));
}

EventParameters Today() {
    const auto* core = framework::QNGC::Feature<framework::CoreDefaultsFeature>();
    // Without the core feature the session is reported as 0, and the event still goes out.
    return {{"day", AnalyticManager::Day()}, {"session", core ? core->SessionsCount() : std::int64_t(0)}};
}

EventParameters TodayWithFights() {
    EventParameters today = Today();
    today.Add("fight_number", Saves::Get().GetInt("count_all_fight"));
    return today;
}

// Stored levels start at 0 and reported ones at 1, so a stored level 0 is sent as level_1.
int LevelOf(const InfoUpgrade& upgrade) { return P::Get().MenuUpgradeWorker->GetStateUpgrade(upgrade).level + 1; }
std::string LevelKey(int level) { return "level_" + std::to_string(level); }

}  // namespace

int AnalyticManager::Day() {
    // Whole days, rounded down: 86399 seconds give day 0, and 86400 give day 1.
    return static_cast<int>(framework::TimeModule::TotalTime() / foundation::DateUtils::SecondsInDay);
}

void AnalyticManager::SendTutorialGuyText(const std::string& text) const { Send("tutorial", {{"every_stage", text}}); }

void AnalyticManager::TutorialEnded(bool skip) const {
    if (skip)
        Send("tutorial_ended", {{"tutorial_skipped", ""}});
    else if (auto* analytics = framework::QNGC::Feature<framework::AnalyticsFeature>())
        analytics->SendEvent("tutorial_ended");
}

void AnalyticManager::SendShopOpened() const {
    if (auto* analytics = framework::QNGC::Feature<framework::AnalyticsFeature>())
        analytics->ReportShopOpened();
}

void AnalyticManager::SendBuySomeForCrystals(BuySomeForCrystal kind, std::int64_t amount, int idUnit) const {
    // The id matters for units alone. Buying unit 7 for 50 crystals sends a source of units: 7 and
    // an amount of 50; for the other kinds, the kind's name stands with a null value.
    const EventValue unit = kind == BuySomeForCrystal::units ? EventValue(idUnit) : nullptr;
    Send("crystals", {{"source", EventParameters{{engine::NameOf(kind), unit}}}, {"amount", amount}});
}

void AnalyticManager::SendChestOpenAnalytic(TypeChestOpen type, std::int64_t id, bool isOpenByCrystal) const {
    EventParameters chest = TodayWithFights();
    // The other chest types leave this key out, so its absence doesn't mean "no".
    if (type == TypeChestOpen::win_chest)
        chest.Add("open_by_crystals", isOpenByCrystal ? "yes" : "no");
    // The path is chests, type, id, details: a win chest with id 12 puts its details under
    // win_chest, then 12.
    Send("chests", {{engine::NameOf(type), EventParameters{{std::to_string(id), std::move(chest)}}}});
}

void AnalyticManager::SendUpgradeTownhallAnalytics(const InfoUpgrade& upgrade) const {
    Send("city_hall_upgrade", {{LevelKey(LevelOf(upgrade)), TodayWithFights()}});
}

void AnalyticManager::SendUpgradeUnitAnalytic(const ModelSpawnMapObject& unit, const InfoUpgrade& upgrade) const {
    // Whatever isn't a tower is reported as a unit. Tower 7 at stored level 2 gives the event
    // turret_upgrade with 7_turret, then level_3.
    const std::string kind = unit.categorySpawnObject == CategorySpawnObject::Towers ? "turret" : "unit";
    Send(kind + "_upgrade", {{std::to_string(unit.idObject) + "_" + kind,
                              EventParameters{{LevelKey(LevelOf(upgrade)), TodayWithFights()}}}});
}

void AnalyticManager::SendPerkUpgradeAnalytics(const IPerk& perk) const {
    // The perk's level is sent as GetLevel returns it, without the 1 that LevelOf adds for units
    // and towers.
    Send("perks_upgrade", {{std::to_string(perk.GetPerkModel().Id) + "_perk",
                            EventParameters{{LevelKey(perk.GetLevel()), TodayWithFights()}}}});
}

void AnalyticManager::SendFight(const char* kind, bool isWin, GameOverStatus status, const std::string& botName) {
    EventParameters fight = Today();
    // The result is the key, and the bot's name is its value, so each fight has either "win" or
    // "lose" but not both.
    fight.Add(isWin ? "win" : "lose", botName);
    fight.Add("map_id", static_cast<std::int64_t>(BattleManager::CastleConfig().MapId));
    fight.Add("gameover_reason", engine::NameOf(status));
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
    // Finds the chosen deck's number first and appends it to the key of the slots: number 2 reads
    // slots_units2. If that holds the ids 5 and 9, the profile gets slot_1 = 5 and slot_2 = 9.
    const auto addDeck = [&](const char* slots, const char* chosen, const std::string& prefix) {
        std::vector<std::string> deck;
        for (const int id : saves.GetArray(slots + std::to_string(saves.GetInt(chosen))))
            deck.push_back(std::to_string(id));
        // An empty deck still needs one entry, or the loop below would write no slot at all.
        if (deck.empty())
            deck.emplace_back();
        for (std::size_t slot = 0; slot < deck.size(); ++slot)
            analytics->AddStringToUserProfile(prefix + std::to_string(slot + 1), deck[slot]);
    };
    addDeck("slots_units", "deck_id", "slot_");
    addDeck("slots_tower", "deck_tower_id", "slot_turret_");
    analytics->AddNumberToUserProfile("fight_number", saves.GetInt("count_all_fight"));
    // The models are of mixed types, so each is cast and then tested for its category. The first
    // castle found supplies the level, and it must have an upgrade, since the pointer is
    // dereferenced without a test.
    for (const auto& model : MainGameData::Get().unitsModel())
        if (const auto* castle = dynamic_cast<const ModelSpawnMapObject*>(model.get());
            castle && castle->categorySpawnObject == CategorySpawnObject::Castle) {
            analytics->AddNumberToUserProfile("city_hall_level", LevelOf(*castle->GetUpgrade()));
            break;
        }
    // Comes last, after the values above have been added to the profile.
    analytics->ReportUserProfile();
}

static void SendLobby(const char* game, EventParameters news) { Send("lobby_statistic", {{game, std::move(news)}}); }

void AnalyticManager::SendQuickGameStarted(bool isEnemyAwait) const {
    // The key alone carries the news, hence the null value. If an enemy is waiting already, both
    // keys go out in one event.
    EventParameters news = {{"search_started", nullptr}};
    if (isEnemyAwait)
        news.Add("enemy_awaits_click", nullptr);
    SendLobby("quick_game", std::move(news));
}

void AnalyticManager::SendQuickGameCanceled() const { SendLobby("quick_game", {{"search_canceled", nullptr}}); }
void AnalyticManager::SendQuickGameFailed() const { SendLobby("quick_game", {{"search_failed", nullptr}}); }
void AnalyticManager::SendCustomGameCreated() const { SendLobby("custom_game", {{"room_created", nullptr}}); }
void AnalyticManager::SendCustomGameClosed(bool anyoneJoined) const {
    // Here the value matters: it tells whether the closed room ever had a guest.
    SendLobby("custom_game", {{"room_closed", anyoneJoined}});
}

}  // namespace game
