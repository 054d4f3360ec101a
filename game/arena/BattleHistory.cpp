#include "game/arena/BattleHistory.h"

#include "engine/base/Archive.h"

namespace game {

void CardData::Describe(engine::Archive& archive) { archive("cardId", cardId)("level", level); }

void BattleData::Describe(engine::Archive& archive) {
    archive("name", name)("enemyId", enemyId)("enemyName", enemyName)("enemyClanName", enemyClanName)(
        "enemyAvatarId", enemyAvatarId)("enemyRating", enemyRating)("playerRating", playerRating)(
        "deltaRating", deltaRating)("battleDate", battleDate)("enemyCards", enemyCards)("playerCards", playerCards);
}

void BattleHistory::Describe(engine::Archive& archive) { archive("battles", battles)("castle", castle); }

}  // namespace game
