/*
 * Turns one BattleData into a row: the rating change, the age of the battle, and both players as
 * they were then. Show builds a PlayerData for each side and hands it to a PlayerInfo.
 */
#include "game/ui/meta/arena/BattleInfo.h"

#include <algorithm>
#include <string>

#include "engine/canvas/Text.h"
#include "engine/language/LetterCase.h"
#include "engine/objects/Pick.h"
#include "engine/translations/TextTable.h"
#include "foundation/DateUtils.h"
#include "framework/core/TimeModule.h"
#include "game/arena/BattleHistory.h"
#include "game/players/PlayerData.h"
#include "game/ui/meta/arena/PlayerInfo.h"

namespace game {

namespace {

std::vector<Deck::Unit> DeckOf(const std::vector<CardData>& cards) {
    std::vector<Deck::Unit> deck;
    for (const CardData& card : cards)
        deck.push_back({card.cardId, card.level});
    return deck;
}

std::string Ago(std::int64_t seconds) {
    const engine::TextTable& texts = engine::TextTable::Get();
    // Whole hours, rounded down: 7199 seconds give 1. Less than an hour, or a date slightly in the
    // future, reads as recent.
    const std::int64_t hours = seconds / foundation::DateUtils::SecondsInHour;
    if (hours < 1)
        return texts.Find("RECENTLY");
    return texts.Find("TIME_BEFORE", {texts.Find("PLURAL_HOURS", {hours})});
}

}  // namespace

void BattleInfo::Describe(engine::Archive& archive) {
    archive("deltaRatingWinColor", deltaRatingWinColor)("deltaRatingLoseColor", deltaRatingLoseColor);
    archive.Needs("Player", player).Needs("Enemy", enemy).Needs("Delta", deltaRating).Needs("Date", dateText);
}

void BattleInfo::Show(const BattleData& battle) {
    // Negative numbers bring their own sign, so 12 becomes "+12" and -8 stays "-8". A change of 0
    // has no sign and takes the lose colour.
    deltaRating->text = (battle.deltaRating > 0 ? "+" : "") + std::to_string(battle.deltaRating);
    deltaRating->color = battle.deltaRating > 0 ? deltaRatingWinColor : deltaRatingLoseColor;
    dateText->text = Ago(framework::TimeModule::ActualTime() - battle.battleDate);

    // Works on a copy, so that the rating and deck of the old battle don't overwrite the player's
    // current ones.
    PlayerData mine = *PlayerData::GetMyPlayerData();
    mine.SetRating(battle.playerRating);
    mine.Deck = {DeckOf(battle.playerCards), {}};
    player->UpdateInfo(mine);

    PlayerData his;
    his.Name = battle.enemyName;
    his.ClanName = battle.enemyClanName;
    his.AvatarId = battle.enemyAvatarId;
    his.SetRating(battle.enemyRating);
    his.Deck = {DeckOf(battle.enemyCards), {}};
    enemy->UpdateInfo(his);
}

}  // namespace game
