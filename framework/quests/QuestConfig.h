#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace engine {
class Archive;
}

namespace framework {

// A reward of a quest or a chest. Only the game knows what the id means.
class QuestRewardConfig {
public:
    void Describe(engine::Archive& archive);

    std::string id;
    double amount = 0;
};

class QuestConfig {
public:
    void Describe(engine::Archive& archive);

    std::string id, previousId;  // previousId: the quest that must be completed first; empty: none
    std::string questType;       // what the quest counts; the IQuestsFactory knows the types
    int targetId = 0;            // the card, league or other thing that the quest is about, if its type needs one
    std::string chestType;       // selects the picture that is shown beside the quest
    int keysAmount = 0;
    float probability = 1;  // how likely the quest is to be drawn, relative to the others
    std::vector<QuestRewardConfig> rewards;
    // The progress starts at progressCount, and the quest is complete at maxProgressValue.
    double maxProgressValue = 0, progressCount = 0;
    // A target to show in place of maxProgressValue; 0: none. This game's screens don't use it.
    double progressOverride = 0;
    std::string localizationKey;
    int askedValue = 0;  // the number in the quest's text
    bool disableGotoButton = false;
};

class QuestChestConfig {
public:
    void Describe(engine::Archive& archive);

    std::string type;
    int keysAmountToComplete = 1;
    bool resetAfterComplete = true;  // true: the chest can be opened again with new keys
    std::vector<QuestRewardConfig> rewards;
};

class QuestBlockConfig {
public:
    void Describe(engine::Archive& archive);

    std::string id;
    int order = 0;                  // the position of the block's tab
    std::int64_t timeDuration = 0;  // seconds; 0: the block doesn't end
    int randomQuestCount = 0;       // how many quests are drawn for a period
    std::optional<QuestChestConfig> chestConfig;
    std::vector<QuestConfig> quests;
    // The quests that the game was shipped with; not read from data. Players who have one of them can finish it even if
    // the current configuration lacks it.
    std::vector<QuestConfig> formerQuests;
};

class QuestsFeatureParams {
public:
    void Describe(engine::Archive& archive);

    int resetPrice = 0;  // what it costs to get new quests before the time is over, in hard currency
};

class DefaultQuestsFeatureParams : public QuestsFeatureParams {
public:
    void Describe(engine::Archive& archive);
};

}  // namespace framework
