#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "framework/quests/IQuestsServices.h"
#include "framework/quests/QuestBlockChest.h"

namespace framework {

// A group of quests, such as those of a day, and the chest that their keys open. If the configuration changes, a
// finished quest keeps its target and its rewards.
class BaseQuestBlock {
public:
    virtual ~BaseQuestBlock() = default;

    void Initialize(const QuestBlockConfig& config, const IQuestsFactory& factory,
                    const IQuestsActivationVerifier& verifier, QuestBlocksKeysState& keys);

    const std::string& Id() const { return config.id; }
    int Order() const { return config.order; }
    bool isOfServices = false;  // true: the quests were published by the services in use, and exist only there
    framework::QuestBlockChest* QuestBlockChest() { return chest ? &*chest : nullptr; }
    const std::vector<QuestPtr>& ActiveQuests() const { return activeQuests; }

    int RewardsCount() const;  // the number of finished quests whose reward wasn't taken yet
    bool CanTakeAnyReward() const { return RewardsCount() > 0; }
    bool HasOpenQuests() const;
    bool AllQuestsCompleted() const;  // true: all quests are finished, and their rewards taken
    bool IsQuestCompleted(const std::string& questId) const;
    // True: this object is one of the active quests. A quest from an earlier period may have the same id, but is
    // another object.
    bool Holds(const Quest& quest) const;

    virtual bool ActivateNewQuests();  // starts the quests that can start now; true: there are new ones
    bool UpdateProgress(const std::string& questId, std::int64_t count);
    // Notes the quest as completed and puts its keys into the chest; the caller gives the reward. False: the reward
    // can't be taken.
    virtual bool TakeReward(const Quest& quest);
    bool AddCompletedQuest(const Quest& quest);
    bool DeactivateQuest(const Quest& quest);

    void Describe(engine::Archive& state);

protected:
    virtual void DescribeOwn(engine::Archive& state);
    virtual bool KeepsNumbers() const { return false; }  // true: unfinished quests keep their targets and rewards, too
    bool Activate(const QuestConfig& quest);
    bool IsActive(const std::string& questId) const;

    QuestBlockConfig config;
    std::vector<QuestPtr> activeQuests;
    bool questsActivated = false;  // true: the block's quests have been drawn

private:
    const QuestConfig* FindConfig(const std::string& questId) const;
    void ReadQuests(engine::Archive& state);
    QuestPtr ReadQuest(const QuestConfig& numbers, const engine::Json& saved) const;

    const IQuestsFactory* factory = nullptr;
    const IQuestsActivationVerifier* verifier = nullptr;
    std::optional<framework::QuestBlockChest> chest;
    std::vector<std::string> completedQuests;
    // Started quests that the current configuration lacks; they are kept because other services may have them.
    std::vector<QuestPtr> restingQuests;
};

}  // namespace framework
