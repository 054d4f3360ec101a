#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace engine {
class Archive;
}

namespace framework {

// What a quest or a chest gives: the game knows what an id means.
class QuestRewardConfig {
public:
    void Describe(engine::Archive& archive);

    std::string id;
    double amount = 0;
};

class QuestConfig {
public:
    void Describe(engine::Archive& archive);

    std::string id, previousId;  // the one that must be completed first; empty: none
    std::string questType;       // what it counts: the game's word
    int targetId = 0;            // of which unit, castle or league, where the type asks for one
    std::string chestType;       // its picture
    int keysAmount = 0;          // that it puts into its block's chest
    float probability = 1;       // how often it is drawn, beside the others
    std::vector<QuestRewardConfig> rewards;
    double maxProgressValue = 0, progressCount = 0;  // from the second to the first
    double progressOverride = 0;                     // the target that he is told; 0: the real one
    std::string localizationKey;
    int askedValue = 0;  // the number in its words
    bool disableGotoButton = false;
};

// Opens by the keys that the quests of its block bring.
class QuestChestConfig {
public:
    void Describe(engine::Archive& archive);

    std::string type;  // its picture
    int keysAmountToComplete = 1;
    bool resetAfterComplete = true;  // it opens again for further keys
    std::vector<QuestRewardConfig> rewards;
};

class QuestBlockConfig {
public:
    void Describe(engine::Archive& archive);

    std::string id;
    int order = 0;  // of its tab
    std::int64_t timeDuration = 0;
    int randomQuestCount = 0;  // that one period draws
    std::optional<QuestChestConfig> chestConfig;
    std::vector<QuestConfig> quests;
    std::vector<QuestConfig> formerQuests;  // not in data: nobody gets them any more, but who has one can finish it
};

class QuestsFeatureParams {
public:
    void Describe(engine::Archive& archive);

    int resetPrice = 0;  // of new quests before their time, in hard currency
};

// The same for a game whose quests come as JSON.
class DefaultQuestsFeatureParams : public QuestsFeatureParams {
public:
    void Describe(engine::Archive& archive);
};

}  // namespace framework
