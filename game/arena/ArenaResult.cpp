#include "game/arena/ArenaResult.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/core/App.h"
#include "foundation/Logger.h"
#include "framework/alerts/toasts/ShowToast.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/SaveTogether.h"
#include "framework/core/TimeModule.h"
#include "game/arena/ArenaManager.h"
#include "game/arena/BattleHistoryManager.h"
#include "game/battle/BattleRecord.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/Opponent.h"
#include "game/battle/Verdict.h"
#include "game/common/P.h"
#include "game/players/PlayerData.h"
#include "game/progress/Saves.h"
#include "remote/gameserver/Arena.h"

namespace game {

namespace {

engine::Task<> Tell(framework::PVPArenaFeature& arena, bool isWin, framework::PVPArenaReport battle) {
    const auto answer = co_await arena.EndBattleWithInfiniteEnergy(isWin, battle.Points, battle);
    if (!answer.Success())
        foundation::Logger::Warning(
            "ArenaResult",
            "Arena request failed with " + std::to_string(answer.ErrorCodeOrDefault()) + " " + answer.ErrorMessage());
}

std::vector<CardData> CardsOf(const Deck& deck) {
    std::vector<CardData> cards;
    for (const auto* list : {&deck.Units, &deck.Towers})
        for (const Deck::Unit& card : *list)
            cards.push_back({card.Id, card.Level});
    return cards;
}

BattleData DataOf(const PlayerData& player, const PlayerData& enemy) {
    BattleData battle;
    battle.enemyId = enemy.Id;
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

// True if the player has beaten this opponent so often today that further victories don't count. The services use the
// same rule.
bool HasBeatenOften(const std::string& enemyId) {
    constexpr std::int64_t day = 24 * 3600;
    const std::int64_t today = framework::TimeModule::ActualTime() / day;
    return !enemyId.empty() &&
           std::ranges::count_if(BattleHistoryManager::Get().GetHistory().battles, [&](const BattleData& battle) {
               return battle.enemyId == enemyId && battle.deltaRating > 0 && battle.battleDate / day == today;
           }) >= remote::victoriesOverOne;
}

}  // namespace

void ArenaResult::Begin(const BattleSettings& settings, BattleRecord& battle) {
    const Member* player = settings.ThisPlayer();
    const Member* enemy = player && player->PlayerData ? OpponentOf(player) : nullptr;
    if (enemy && enemy->PlayerData) {
        const remote::PVPArenaState* standing = framework::PVPArenaFeature::Standing();
        battle.isForCups = settings.RatingGame;
        battle.season = standing ? standing->Season : 0;
        battle.shown = DataOf(*player->PlayerData, *enemy->PlayerData);
    }
    Saves& saves = Saves::Get();
    if (battle.isForCups)
        saves.PutInt("last_enemy_rating", battle.shown.enemyRating);
    if (saves.GetBoolean(goingKey) != battle.isForCups) {  // may still be true from an earlier battle
        saves.PutBoolean(goingKey, battle.isForCups);
        framework::ByItself([&] { saves.Save(); });
    }
}

// The services add only the difference to the score that they know, so the report also contains the rating before the
// battle.
framework::PVPArenaReport ArenaResult::ReportOf(const BattleRecord& battle) {
    const int before = battle.shown.playerRating;
    const bool isWin = battle.state == GameOverState::Win;
    framework::PVPArenaReport report{.Battle = battle.name, .Before = before};
    report.Points = ArenaManager::CalculateRating(isWin, before, battle.shown.enemyRating);
    if (battle.cutOff != 0)
        report.CutOff = battle.cutOff;
    if (battle.ended != 0)
        report.Ended = battle.ended;
    report.Season = battle.season;
    return report;
}

void ArenaResult::Annul(const std::string& battle, const char* why) {
    const BattleData* known = BattleHistoryManager::Get().Annul(battle);
    if (!known)
        return;
    framework::ShowToast(framework::NotificationType::Information, why, {known->enemyName});
    if (battle != Verdict::Get().Battle().name)
        return;
    ratingPlayerDelta = 0;
    ApplyTo(BattleManager::Settings(), Verdict::Get().Battle());
    onAnnulled.Raise();
}

void ArenaResult::Book(const BattleRecord& battle) {
    ratingPlayerDelta = ratingEnemyDelta = 0;
    isWithoutPrizes = false;
    if (!ArenaMode(battle.mode) || battle.shown.enemyName.empty())
        return;
    BattleData shown = battle.shown;
    if (battle.isForCups && battle.state != GameOverState::Tie) {
        const bool isWin = battle.state == GameOverState::Win, isTooOften = isWin && HasBeatenOften(shown.enemyId);
        isWithoutPrizes = isTooOften && battle.status == GameOverStatus::OpponentLeftOrDisconnected;
        framework::PVPArenaReport report = ReportOf(battle);
        if (isTooOften) {
            report.Points = shown.playerRating;
            framework::ShowToast(framework::NotificationType::Information, "VICTORY_UNCOUNTED", {shown.enemyName});
        }
        ratingPlayerDelta = report.Points - shown.playerRating;
        ratingEnemyDelta =
            ArenaManager::CalculateRating(!isWin, shown.enemyRating, shown.playerRating) - shown.enemyRating;
        if (auto* arena = P::Get().Arena())
            engine::App::Get().Start(Tell(*arena, isWin && !isWithoutPrizes, std::move(report)));
    }
    if (battle.name == Verdict::Get().Battle().name)
        ApplyTo(BattleManager::Settings(), battle);
    shown.deltaRating = ratingPlayerDelta;
    shown.playerRating += ratingPlayerDelta;
    shown.enemyRating += ratingEnemyDelta;
    shown.name = ratingPlayerDelta != 0 ? battle.name : "";
    BattleHistoryManager::Get().AddNewBattle(std::move(shown));
}

void ArenaResult::ApplyTo(const BattleSettings& settings, const BattleRecord& battle) const {
    const Member* player = settings.ThisPlayer();
    const Member* enemy = OpponentOf(player);
    if (!battle.isForCups || !player || !enemy)
        return;
    player->PlayerData->SetRating(battle.shown.playerRating + ratingPlayerDelta);
    enemy->PlayerData->SetRating(battle.shown.enemyRating + ratingEnemyDelta);
}

}  // namespace game
