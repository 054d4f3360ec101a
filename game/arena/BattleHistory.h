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

    std::string name;     // by which the server knows it; none: it has changed no rating
    std::string enemyId;  // the services know him by it; none: a computer
    std::string enemyName, enemyClanName;
    int enemyAvatarId = 0, enemyRating = 0, playerRating = 0;
    int deltaRating = 0;                            // what the player's rating has won or lost
    std::int64_t battleDate = 0;                    // on the trusted clock
    std::vector<CardData> enemyCards, playerCards;  // units, then towers
};

// The last battles, oldest first: "battlehistory.json" in the player's folder.
class BattleHistory {
public:
    void Describe(engine::Archive& archive);

    std::vector<BattleData> battles;
    std::string castle;  // whose they are; older files do not say
};

}  // namespace game
