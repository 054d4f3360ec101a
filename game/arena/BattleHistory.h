#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace engine {
class Archive;
}

namespace game {

class CardData {
public:
    void Describe(engine::Archive& archive);

    int cardId = 0, level = 0;
};

class BattleData {
public:
    void Describe(engine::Archive& archive);

    std::string name;     // the battle's name at the services; empty if it hasn't changed the rating
    std::string enemyId;  // empty for a computer, and for players with an older version of the game
    std::string enemyName, enemyClanName;
    int enemyAvatarId = 0, enemyRating = 0, playerRating = 0;
    int deltaRating = 0;
    std::int64_t battleDate = 0;                    // Unix seconds by the trusted clock
    std::vector<CardData> enemyCards, playerCards;  // units, then towers
};

// The last arena battles, oldest first.
class BattleHistory {
public:
    void Describe(engine::Archive& archive);

    std::vector<BattleData> battles;
    std::string castle;  // the name of the castle for which they were fought; empty in older files
};

}  // namespace game
