#include "game/arena/ArenaResult.h"

#include <algorithm>
#include <memory>
#include <string>
#include <utility>

#include "engine/base/Error.h"
#include "engine/core/App.h"
#include "engine/data/JsonArchive.h"
#include "engine/data/Records.h"
#include "engine/translations/TextTable.h"
#include "foundation/Logger.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/alerts/ErrorAlert.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/SaveTogether.h"
#include "framework/core/TimeModule.h"
#include "game/arena/ArenaManager.h"
#include "game/arena/BattleHistoryManager.h"
#include "game/battle/GameOverController.h"
#include "game/battle/Opponent.h"
#include "game/battle/Verdict.h"
#include "game/common/P.h"
#include "game/players/PlayerData.h"
#include "game/progress/Saves.h"
#include "remote/GameServer.h"

namespace game {

namespace {

constexpr const char *goingKey = "battle_going", *enemyRatingKey = "last_enemy_rating";
constexpr const char *ownRatingKey = "last_own_rating", *battleKey = "last_battle";
constexpr const char* nameKey = "last_battle_name";  // by which the server knows it
// When it began, by the server's clock, if the connection was lost in it.
constexpr const char* cutOffKey = "last_battle_cut_off";
constexpr const char* seasonKey = "last_battle_season";  // in which it began; 0: between two

engine::Task<> Report(framework::PVPArenaFeature& arena, bool isWin, framework::PVPArenaReport battle) {
    const auto answer = co_await arena.EndBattleWithInfiniteEnergy(isWin, battle.Points, battle);
    if (!answer.Success())
        foundation::Logger::Warning(
            "ArenaResult",
            "Arena request failed with " + std::to_string(answer.ErrorCodeOrDefault()) + " " + answer.ErrorMessage());
}

framework::PVPArenaReport ReportOf(int before, int rating) {
    const Saves& saves = Saves::Get();
    framework::PVPArenaReport report{saves.GetString(nameKey), before, rating};
    if (const std::int64_t began = saves.GetLong(cutOffKey))
        report.CutOff = began;
    if (const std::int64_t ended = Verdict::Get().Ended())
        report.Ended = ended;
    if (saves.HasKey(seasonKey))
        report.Season = saves.GetInt(seasonKey);
    return report;
}

void Tell(bool isWin, int before, int rating) {
    if (auto* arena = P::Get().Arena())
        engine::App::Get().Start(Report(*arena, isWin, ReportOf(before, rating)));
}

// A toast would be gone before he has looked around in the menu.
void TellPlayer(bool isWin, const BattleData& battle) {
    const engine::TextTable& texts = engine::TextTable::Get();
    if (auto* alerts = framework::QNGC::Feature<framework::AlertsFeature>())
        alerts->AddAlert(std::make_shared<framework::ErrorAlert>(
            texts.Find(isWin ? "VICTORY" : "DEFEAT"),
            texts.Find(isWin ? "INTERRUPTED_BATTLE_WON" : "INTERRUPTED_BATTLE_LOST",
                       {battle.enemyName, battle.deltaRating}),
            texts.Find("GOT_IT"), [] {}));
}

std::vector<CardData> CardsOf(const Deck& deck) {
    std::vector<CardData> cards;
    for (const auto* list : {&deck.Units, &deck.Towers})
        for (const Deck::Unit& card : *list)
            cards.push_back({card.Id, card.Level});
    return cards;
}

BattleData SavedBattle() {
    BattleData battle;
    try {
        if (const engine::Json* saved = Saves::Get().GetObject(battleKey)) {
            engine::JsonReader reader(*saved, battleKey);
            battle.Describe(reader);
        }
    } catch (const engine::Error& error) {
        foundation::Logger::Warning("ArenaResult", error.what());
    }
    return battle;
}

bool HasBeatenOften(const std::string& enemy) {
    constexpr std::int64_t day = 24 * 3600;
    const std::int64_t today = framework::TimeModule::ActualTime() / day;
    return std::ranges::count_if(BattleHistoryManager::Get().GetHistory().battles, [&](const BattleData& battle) {
               return battle.enemyName == enemy && battle.deltaRating > 0 && battle.battleDate / day == today;
           }) >= remote::victoriesOverOne;
}
bool HasLeft() { return Verdict::Get().Status() == GameOverStatus::OpponentLeftOrDisconnected; }

const Member* RivalOf(const Member* player) {  // once both are known
    const Member* enemy = player && player->PlayerData ? OpponentOf(player) : nullptr;
    return enemy && enemy->PlayerData ? enemy : nullptr;
}

}  // namespace

void ArenaResult::SaveBattleGoing(const BattleSettings& battle) {
    const Member* player = battle.ThisPlayer();
    const Member* enemy = RivalOf(player);
    if (!battle.RatingGame || !enemy)
        return;
    Saves& saves = Saves::Get();
    saves.PutBoolean(goingKey, true);
    saves.PutLong(cutOffKey, 0);
    const remote::PVPArenaState* standing = framework::PVPArenaFeature::Standing();
    saves.PutInt(seasonKey, standing ? standing->Season : 0);
    saves.PutInt(enemyRatingKey, enemy->PlayerData->Rating());
    saves.PutInt(ownRatingKey, player->PlayerData->Rating());
    saves.PutObject(battleKey, engine::WriteRecord(DataOf(*player->PlayerData, *enemy->PlayerData)));
    Verdict::Get().Keep(battle);
}

void ArenaResult::CutOff(std::int64_t seconds) {
    Saves& saves = Saves::Get();
    if (!saves.GetBoolean(goingKey))
        return;
    saves.PutLong(cutOffKey, framework::TimeModule::ServiceTime() - seconds);
    Verdict::Get().Keep(BattleManager::Settings());
}

void ArenaResult::Annul(const std::string& battle, const char* why) {
    if (const BattleData* known = BattleHistoryManager::Get().Annul(battle))
        framework::ShowToast(framework::NotificationType::Information, why, {known->enemyName});
}

void ArenaResult::Book(const BattleSettings& battle) {
    const GameOverState state = Verdict::Get().State();
    ratingPlayerDelta = ratingEnemyDelta = 0;
    isHandedOver = false;
    const Member* player = battle.ThisPlayer();
    const Member* enemy = RivalOf(player);
    if (!ArenaMode(battle.GameMode) || !enemy)
        return;
    PlayerData &mine = *player->PlayerData, &his = *enemy->PlayerData;
    if (battle.RatingGame && state != GameOverState::Tie) {
        const bool isWin = state == GameOverState::Win;
        const bool isTooOften = isWin && battle.NetGame && HasBeatenOften(his.Name);
        isHandedOver = isTooOften && HasLeft();
        Saves& saves = Saves::Get();
        const int before = saves.GetInt(ownRatingKey, mine.Rating()), hisBefore = his.Rating();
        mine.SetRating(isTooOften ? before : ArenaManager::CalculateRating(isWin, before, hisBefore));
        his.SetRating(ArenaManager::CalculateRating(!isWin, hisBefore, before));
        ratingPlayerDelta = mine.Rating() - before;
        ratingEnemyDelta = his.Rating() - hisBefore;
        saves.PutBoolean(goingKey, false);  // in the same save as the result
        Tell(isWin && !isHandedOver, before, mine.Rating());
        if (isTooOften)
            framework::ShowToast(framework::NotificationType::Information, "VICTORY_UNCOUNTED", {his.Name});
    }
    SaveBattleHistory(mine, his);
}

void ArenaResult::SaveBattleHistory(const PlayerData& player, const PlayerData& enemy) const {
    BattleData battle = DataOf(player, enemy);
    battle.deltaRating = ratingPlayerDelta;
    battle.name = ratingPlayerDelta != 0 ? Saves::Get().GetString(nameKey) : "";
    BattleHistoryManager::Get().AddNewBattle(std::move(battle));
}

BattleData ArenaResult::DataOf(const PlayerData& player, const PlayerData& enemy) {
    BattleData battle;
    battle.enemyName = enemy.Name;
    battle.enemyClanName = enemy.ClanName;
    battle.enemyAvatarId = enemy.AvatarId;
    battle.enemyRating = enemy.Rating();
    battle.playerRating = player.Rating();
    battle.battleDate = framework::TimeModule::ActualTime();
    battle.playerCards = CardsOf(player.Deck);
    battle.enemyCards = CardsOf(enemy.Deck);
    return battle;
}

bool ArenaResult::IsInterrupted() {
    return Saves::Get().GetBoolean(goingKey) && Saves::Get().GetInt(enemyRatingKey) > 0;
}

void ArenaResult::BookInterrupted(const BattleDefinition& battle) {
    interrupted = battle;
    if (Verdict::Get().State() == GameOverState::Lose)
        engine::App::Get().Start(AskServer());
    else
        BookInterrupted();
}

// The disk may have been full when he won. Then the server knows better.
engine::Task<> ArenaResult::AskServer() {
    const Saves& saves = Saves::Get();
    const std::string battle = saves.GetString(nameKey);
    const int before = saves.GetInt(ownRatingKey);
    if (auto* arena = P::Get().Arena(); arena && !battle.empty()) {
        const int lost = ArenaManager::CalculateRating(false, before, saves.GetInt(enemyRatingKey));
        const auto counted = co_await arena->CountedPoints(ReportOf(before, lost));
        if (saves.GetString(nameKey) != battle)
            co_return;  // it was booked meanwhile
        if (Get().interrupted && counted.Success() && counted.Result() > 0)
            Verdict::Get().Correct(GameOverState::Win, GameOverStatus::GoalAchieved);
    }
    Get().BookInterrupted();
}

// Counted from how he stood before the battle: should the server know of it already, it counts once all the same.
void ArenaResult::BookInterrupted() {
    const std::optional<BattleDefinition> fought = std::exchange(interrupted, {});
    if (!fought)
        return;
    const Saves& saves = Saves::Get();
    const GameOverState state = Verdict::Get().State();
    if (state != GameOverState::Tie) {
        const bool isWin = state == GameOverState::Win;
        const int before = saves.GetInt(ownRatingKey, PlayerData::GetMyPlayerData()->Rating());
        BattleData battle = SavedBattle();
        battle.playerRating = ArenaManager::CalculateRating(isWin, before, saves.GetInt(enemyRatingKey));
        battle.deltaRating = battle.playerRating - before;
        battle.name = battle.deltaRating != 0 ? saves.GetString(nameKey) : "";
        isHandedOver = HasLeft() && HasBeatenOften(battle.enemyName);
        Tell(isWin && !isHandedOver, before, battle.playerRating);
        if (Verdict::Get().IsLast())
            TellPlayer(isWin, battle);
        BattleHistoryManager::Get().AddNewBattle(std::move(battle));
    }
    framework::ByItself([&] { GameOverController::Get().Book(*fought); });
    GameOverController::Get().BookInterrupted();  // the next one
}

}  // namespace game
