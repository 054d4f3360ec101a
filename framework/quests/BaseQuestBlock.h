#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "framework/quests/IQuestsServices.h"
#include "framework/quests/QuestBlockChest.h"

namespace framework {

// Quests that come and go together, and the chest that they open. Here all of them are open at once and stay until the
// block is replaced; the other kinds know better. A finished quest keeps the numbers under which it was finished.
class BaseQuestBlock {
public:
    virtual ~BaseQuestBlock() = default;

    // Before anything else.
    void Initialize(const QuestBlockConfig& config, const IQuestsFactory& factory,
                    const IQuestsActivationVerifier& verifier, QuestBlocksKeysState& keys);

    const std::string& Id() const { return config.id; }
    int Order() const { return config.order; }
    bool isOfServices = false;  // drawn from numbers that only the present services have
    // What the keys of its quests open.
    // None: they bring no keys.
    framework::QuestBlockChest* QuestBlockChest() { return chest ? &*chest : nullptr; }
    const std::vector<QuestPtr>& ActiveQuests() const { return activeQuests; }

    int RewardsCount() const;  // of quests that wait to be taken
    bool CanTakeAnyReward() const { return RewardsCount() > 0; }
    bool HasOpenQuests() const;       // that he has not done yet
    bool AllQuestsCompleted() const;  // and taken
    bool IsQuestCompleted(const std::string& questId) const;
    bool Holds(const Quest& quest) const;  // this very one: after its time there may be another of its name

    virtual bool ActivateNewQuests();                                     // true: there are some
    bool UpdateProgress(const std::string& questId, std::int64_t count);  // false: it is not open here
    virtual bool TakeReward(const Quest& quest);                          // its keys; false: it is not his to take
    bool AddCompletedQuest(const Quest& quest);  // false: the block doesn't have it, or it was completed before
    bool DeactivateQuest(const Quest& quest);    // false: it is not open here

    void Describe(engine::Archive& state);

protected:
    virtual void DescribeOwn(engine::Archive& state);
    virtual bool KeepsNumbers() const { return false; }  // also those of quests that are not finished
    bool Activate(const QuestConfig& quest);
    bool IsActive(const std::string& questId) const;

    QuestBlockConfig config;
    std::vector<QuestPtr> activeQuests;
    bool questsActivated = false;  // the block's own draw is over

private:
    const QuestConfig* FindConfig(const std::string& questId) const;  // none: no numbers know it
    void ReadQuests(engine::Archive& state);
    QuestPtr ReadQuest(const QuestConfig& numbers, const engine::Json& saved) const;  // none: there is no such kind

    const IQuestsFactory* factory = nullptr;
    const IQuestsActivationVerifier* verifier = nullptr;
    std::optional<framework::QuestBlockChest> chest;
    std::vector<std::string> completedQuests;
    std::vector<QuestPtr> restingQuests;  // begun, but not in today's numbers: those of other services may have them
};

}  // namespace framework
