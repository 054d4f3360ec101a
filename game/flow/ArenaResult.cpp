#include "game/flow/ArenaResult.h"

#include <string>

#include "engine/core/App.h"
#include "foundation/Logger.h"
#include "framework/arena/PVPArenaFeature.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "game/flow/ArenaManager.h"
#include "game/flow/BattleHistoryManager.h"
#include "game/flow/BattleManager.h"
#include "game/flow/BattleSettings.h"
#include "game/flow/Saves.h"
#include "game/players/PlayerData.h"

namespace game {

namespace {

engine::Task<> Report(framework::PVPArenaFeature& arena, bool isWin, int rating) {
    const auto answer = co_await arena.EndBattleWithInfiniteEnergy(isWin, rating);
    if (!answer.Success())
        foundation::Logger::Warning(
            "ArenaResult",
            "Arena request failed with " + std::to_string(answer.ErrorCodeOrDefault()) + " " + answer.ErrorMessage());
}

void Tell(bool isWin, int rating) {
    if (auto* arena = framework::QNGC::Feature<framework::PVPArenaFeature>())
        engine::App::Get().Start(Report(*arena, isWin, rating));
}

std::vector<CardData> CardsOf(const Deck& deck) {
    std::vector<CardData> cards;
    for (const auto* list : {&deck.Units, &deck.Towers})
        for (const Deck::Unit& card : *list)
            cards.push_back({card.Id, card.Level});
    return cards;
}

}  // namespace

void ArenaResult::Book(const BattleSettings& battle, GameOverState state) {
    ratingPlayerDelta = ratingEnemyDelta = 0;
    const Member* player = battle.ThisPlayer();
    if (!ArenaMode(battle.GameMode) || !player)
        return;
    const std::vector<Member*> enemies = BattleManager::GetEnemyPlayers(*player, false);
    if (enemies.empty() || !player->PlayerData || !enemies.front()->PlayerData)
        return;
    PlayerData &mine = *player->PlayerData, &his = *enemies.front()->PlayerData;
    if (battle.RatingGame && state != GameOverState::Tie) {
        const bool isWin = state == GameOverState::Win;
        const int before = mine.Rating(), hisBefore = his.Rating();
        mine.SetRating(ArenaManager::CalculateRating(isWin, before, hisBefore));
        his.SetRating(ArenaManager::CalculateRating(!isWin, hisBefore, before));
        ratingPlayerDelta = mine.Rating() - before;
        ratingEnemyDelta = his.Rating() - hisBefore;
        Tell(isWin, mine.Rating());
    }
    Remember(mine, his);
}

void ArenaResult::Remember(const PlayerData& player, const PlayerData& enemy) const {
    BattleData battle;
    battle.enemyName = enemy.Name;
    battle.enemyClanName = enemy.ClanName;
    battle.enemyAvatarId = enemy.AvatarId;
    battle.enemyRating = enemy.Rating();
    battle.playerRating = player.Rating();
    battle.deltaRating = ratingPlayerDelta;
    battle.battleDate = framework::TimeModule::ActualTime();
    battle.playerCards = CardsOf(player.Deck);
    battle.enemyCards = CardsOf(enemy.Deck);
    BattleHistoryManager::Get().AddNewBattle(std::move(battle));
}

void ArenaResult::BookInterrupted() {
    Saves& saves = Saves::Get();
    const int enemyRating = saves.GetInt("last_enemy_rating");
    if (!saves.GetBoolean("battle_going") || enemyRating < 1)
        return;
    saves.PutBoolean("battle_going", false);
    Tell(false, ArenaManager::CalculateRating(false, PlayerData::GetMyPlayerData()->Rating(), enemyRating));
}

}  // namespace game
