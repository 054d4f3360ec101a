/*
 * Runs a group of quests from configuration through activation, progress and reward to the saved
 * state. Initialize must come first, since it sets the factory and the verifier that later calls
 * use unchecked. Active quests are objects made by the factory, while completed ones are noted by
 * id, and that list decides whether a quest may start again or be rewarded again. On reading, each
 * saved quest is rebuilt either from the numbers saved with it or from the current configuration.
 */
#include "framework/quests/BaseQuestBlock.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"

namespace framework {

void BaseQuestBlock::Initialize(const QuestBlockConfig& from, const IQuestsFactory& quests,
                                const IQuestsActivationVerifier& rules, QuestBlocksKeysState& keys) {
    config = from;
    config.quests.clear();
    for (const QuestConfig& quest : from.quests)  // a second quest with the same id could never be completed
        if (std::ranges::count(config.quests, quest.id, &QuestConfig::id) == 0)
            config.quests.push_back(quest);
    factory = &quests;
    verifier = &rules;
    // Id() reads from config, so the chest can only be made after config is set.
    if (config.chestConfig)
        chest.emplace(*config.chestConfig, Id(), keys);
}

int BaseQuestBlock::RewardsCount() const {
    return static_cast<int>(std::ranges::count(activeQuests, QuestRewardStatus::CanTake,
                                               [](const QuestPtr& quest) { return quest->QuestRewardStatus(); }));
}

bool BaseQuestBlock::HasOpenQuests() const {
    return std::ranges::any_of(activeQuests, [](const QuestPtr& quest) {
        return quest->QuestRewardStatus() == QuestRewardStatus::NotEnoughProgress;
    });
}

// Also true if there are no active quests. Resting quests aren't looked at.
bool BaseQuestBlock::AllQuestsCompleted() const {
    return std::ranges::all_of(
        activeQuests, [](const QuestPtr& quest) { return quest->QuestRewardStatus() == QuestRewardStatus::Taken; });
}

bool BaseQuestBlock::IsQuestCompleted(const std::string& questId) const {
    return std::ranges::count(completedQuests, questId) > 0;
}

bool BaseQuestBlock::Holds(const Quest& quest) const {
    return std::ranges::count(activeQuests, &quest, &QuestPtr::get) > 0;
}

bool BaseQuestBlock::IsActive(const std::string& questId) const {
    return std::ranges::count(activeQuests, questId, [](const QuestPtr& quest) { return quest->Id(); }) > 0;
}

// The current quests are searched before the former ones, so current numbers win if both have the
// id. The pointer leads into config and is valid only until config changes.
const QuestConfig* BaseQuestBlock::FindConfig(const std::string& questId) const {
    for (const auto* quests : {&config.quests, &config.formerQuests})
        if (const auto found = std::ranges::find(*quests, questId, &QuestConfig::id); found != quests->end())
            return &*found;
    return nullptr;
}

// The factory may return null for a quest that it can't make; then nothing is added, and the
// result is false.
bool BaseQuestBlock::Activate(const QuestConfig& quest) {
    QuestPtr made = factory->CreateQuest(quest);
    const bool isMade = made != nullptr;
    if (isMade)
        activeQuests.push_back(std::move(made));
    return isMade;
}

bool BaseQuestBlock::ActivateNewQuests() {
    bool hasNew = false;
    // Quests that are already active or completed are passed over, so this can be called
    // repeatedly without making duplicates.
    for (const QuestConfig& quest : config.quests)
        if (!IsActive(quest.id) && !IsQuestCompleted(quest.id) && verifier->CanActivateQuest(quest))
            hasNew |= Activate(quest);
    return hasNew;
}

bool BaseQuestBlock::UpdateProgress(const std::string& questId, std::int64_t count) {
    const auto quest = std::ranges::find(activeQuests, questId, [](const QuestPtr& one) { return one->Id(); });
    if (quest == activeQuests.end())
        return false;
    (*quest)->UpdateProgress(count);
    return true;
}

bool BaseQuestBlock::TakeReward(const Quest& quest) {
    // Holds compares objects, not ids, so a quest from an earlier period is refused.
    // AddCompletedQuest refuses an id that is already noted, so the chest gets each quest's keys
    // only once.
    if (!Holds(quest) || !AddCompletedQuest(quest))
        return false;
    if (chest)
        chest->AddCompletedQuest(quest);
    return true;
}

bool BaseQuestBlock::AddCompletedQuest(const Quest& quest) {
    // The id must be known from the configuration or the quest must be active here. The second
    // case covers a finished quest that was kept after the configuration dropped it.
    if ((!FindConfig(quest.Id()) && !Holds(quest)) || IsQuestCompleted(quest.Id()))
        return false;
    completedQuests.push_back(quest.Id());
    return true;
}

// Searches by id, so another object with the same id also works. The completed list isn't touched,
// so a rewarded quest stays completed.
bool BaseQuestBlock::DeactivateQuest(const Quest& quest) {
    const auto found = std::ranges::find(activeQuests, quest.Id(), [](const QuestPtr& one) { return one->Id(); });
    if (found == activeQuests.end())
        return false;
    activeQuests.erase(found);
    return true;
}

void BaseQuestBlock::Describe(engine::Archive& state) {
    if (chest)
        state("chest_state", *chest);
    if (!state.Reading() && state.Enter("data")) {
        // Resting quests are written next to the active ones, or their progress would be lost with
        // the next save.
        for (const auto* quests : {&activeQuests, &restingQuests})
            for (const QuestPtr& quest : *quests)
                state(quest->Id(), *quest);
        state.Leave();
    }
    if (state.Enter("state")) {
        DescribeOwn(state);
        state.Leave();
    }
    // The quests are read after the "state" part, because they need completedQuests to restore
    // taken rewards. ReadQuests may also clear questsActivated, which DescribeOwn would otherwise
    // set again.
    if (state.Reading())
        ReadQuests(state);
}

// Older saves don't contain the quest's numbers.
static std::optional<QuestConfig> ReadNumbers(engine::JsonView quest) {
    QuestConfig numbers;
    try {
        if (const engine::JsonView saved = quest[Quest::recordKey]; saved.IsObject()) {
            engine::ReadRecord(saved, numbers, "quests_feature");
            return numbers;
        }
    } catch (const engine::Error&) {  // the configuration is used in place of damaged numbers
        engine::ReportException("BaseQuestBlock");
    }
    return {};
}

void BaseQuestBlock::ReadQuests(engine::Archive& state) {
    engine::Json data;
    state("data", data);
    for (const auto& [id, saved] : engine::JsonView(data).Items()) {
        const QuestConfig* known = FindConfig(std::string(id));
        const std::optional<QuestConfig> noted = ReadNumbers(saved);
        // The saved numbers count only if their id matches the key they were saved under.
        const QuestPtr begun = noted && noted->id == id ? ReadQuest(*noted, saved.Tree()) : nullptr;
        // Example: a quest was saved with target 10, and the configuration now says 20. With
        // progress 10 it is finished and keeps its old numbers, so the reward can still be taken.
        // With progress 5 it is made again from the configuration and stands at 5 of 20, unless
        // KeepsNumbers() is true.
        const bool isKept =
            begun && (KeepsNumbers() || begun->QuestRewardStatus() != QuestRewardStatus::NotEnoughProgress);
        // The order matters: a kept quest comes first, then one from the current configuration. An
        // unfinished quest that the configuration lacks is put to rest.
        if (QuestPtr quest = isKept ? begun : known ? ReadQuest(*known, saved.Tree()) : nullptr)
            activeQuests.push_back(std::move(quest));
        else if (begun)
            restingQuests.push_back(begun);
        else if (!IsQuestCompleted(std::string(id)))
            questsActivated = false;  // a TimeQuestBlock then draws another quest
    }
}

// If the saved state is damaged, the progress starts from 0, but a reward that was taken stays taken.
QuestPtr BaseQuestBlock::ReadQuest(const QuestConfig& numbers, const engine::Json& saved) const {
    QuestPtr quest = factory->CreateQuest(numbers);
    if (!quest)
        return nullptr;
    try {
        engine::ReadRecord(engine::JsonView(saved), *quest, "quests_feature");
    } catch (const engine::Error&) {
        engine::ReportException("BaseQuestBlock");
    }
    // The completed list overrules the quest's own record, so a damaged record can't make a reward
    // available twice.
    if (IsQuestCompleted(quest->Id()))
        quest->SetRewardTaken();
    return quest;
}

void BaseQuestBlock::DescribeOwn(engine::Archive& state) {
    state("quests_activated", questsActivated)("completed_quests", completedQuests);
}

}  // namespace framework
