#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "framework/quests/IQuestsServices.h"
#include "framework/quests/QuestBlockChest.h"

namespace framework {

// Quests that come and go together, and the chest that they open. Here all of them are open at once and stay until the
// block is replaced; the other kinds know better.
class BaseQuestBlock {
public:
    BaseQuestBlock();
    virtual ~BaseQuestBlock();

    // Before anything else.
    void Initialize(const QuestBlockConfig& config, const IQuestsFactory& factory,
                    const IQuestsActivationVerifier& verifier, QuestBlocksKeysState& keys);

    const std::string& Id() const { return config.id; }
    int Order() const { return config.order; }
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
    bool AddCompletedQuest(const Quest& quest);  // false: it is none of these, or was one before
    bool DeactivateQuest(const Quest& quest);    // false: it is not open here

    void Describe(engine::Archive& state);

protected:
    virtual void DescribeOwn(engine::Archive& state);
    bool Activate(const QuestConfig& quest);
    bool IsActive(const std::string& questId) const;

    QuestBlockConfig config;
    std::vector<QuestPtr> activeQuests;
    bool questsActivated = false;  // the block's own draw is over

private:
    void ReadQuests(engine::Archive& state);

    const IQuestsFactory* factory = nullptr;
    const IQuestsActivationVerifier* verifier = nullptr;
    std::optional<framework::QuestBlockChest> chest;
    std::vector<std::string> completedQuests;
    std::unique_ptr<engine::Json> absent;  // quests that the game lacks: it may have them again tomorrow
};

}  // namespace framework
