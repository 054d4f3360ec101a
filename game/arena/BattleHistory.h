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

    std::string name;     // the battle's name on the server; empty if it hasn't changed the rating
    std::string enemyId;  // the opponent's id for the services; empty for a computer
    std::string enemyName, enemyClanName;
    int enemyAvatarId = 0, enemyRating = 0, playerRating = 0;
    int deltaRating = 0;                            // how much the player's rating has changed
    std::int64_t battleDate = 0;                    // when the battle took place, by the trusted clock
    std::vector<CardData> enemyCards, playerCards;  // units, then towers
};

// The last battles, oldest first. Saved as "battlehistory.json" in the player's folder.
class BattleHistory {
public:
    void Describe(engine::Archive& archive);

    std::vector<BattleData> battles;
    std::string castle;  // the name of the castle whose battles these are; empty in older files
};

}  // namespace game
