#include "framework/quests/DefaultQuestsServices.h"

#include "engine/data/Records.h"
#include "framework/quests/DefaultMainQuestBlock.h"
#include "framework/quests/QuestsFeature.h"
#include "framework/quests/TimeQuestBlock.h"

namespace framework {

using engine::JsonView;

namespace {

std::vector<QuestRewardConfig> ReadRewards(JsonView from) {
    std::vector<QuestRewardConfig> rewards;
    for (const auto& [name, reward] : from.Items())
        rewards.push_back({.id = reward["award_id"].Text(), .amount = reward["count_value"].Double()});
    return rewards;
}

int ReadNumber(JsonView from, int otherwise = 0) { return (from.IsObject() ? from["Value"] : from).Int(otherwise); }

QuestChestConfig ReadChest(JsonView from) {
    return {.type = from["type"].Text(),
            .keysAmountToComplete = ReadNumber(from["keys_amount_to_complete"], 1),
            .resetAfterComplete = from["reset_after_complete"].Bool(true),
            .rewards = ReadRewards(from["rewards"])};
}

}  // namespace

std::optional<QuestConfig> DefaultQuestsConfigsFactory::CreateQuest(const engine::Json& config) const {
    if (!DefaultQuestsFactory::Knows(JsonView(config)["type"].Text()))
        return {};
    return Read(config);
}

QuestConfig DefaultQuestsConfigsFactory::Read(const engine::Json& config) {
    const JsonView from(config);
    QuestConfig quest;
    quest.id = from["id"].Text();
    quest.previousId = from["previous_id"].Text();
    quest.questType = from["type"].Text();
    quest.chestType = from["chest_type"].Text();
    quest.keysAmount = ReadNumber(from["keys_amount"]);
    quest.probability = static_cast<float>(from["probability"].Double());
    quest.rewards = ReadRewards(from["rewards"]);
    quest.maxProgressValue = from["max_progress_value"].Double();
    quest.progressOverride = from["progress_override"].Double();
    quest.disableGotoButton = from["disable_goto"].Bool();
    return quest;
}

std::vector<QuestBlockConfig> DefaultQuestsConfigsFactory::CreateBlockConfigs(const engine::Json& configs) const {
    std::vector<QuestBlockConfig> blocks;
    for (const auto& [id, from] : JsonView(configs).Items())
        blocks.push_back(CreateBlock(std::string(id), from.Tree()));
    return blocks;
}

QuestBlockConfig DefaultQuestsConfigsFactory::CreateBlock(const std::string& id, const engine::Json& config) const {
    const JsonView from(config);
    QuestBlockConfig block;
    block.id = id;
    block.order = from["order"].Int();
    block.randomQuestCount = from["random_quests_count"].Int();
    block.timeDuration = from["time_duration"].Long();
    if (from["chest"].HasValue())
        block.chestConfig = ReadChest(from["chest"]);
    for (const auto& [name, one] : from["quests"].Items())
        if (std::optional<QuestConfig> quest = CreateQuest(one.Tree()))
            block.quests.push_back(std::move(*quest));
    return block;
}

QuestPtr DefaultQuestsFactory::CreateQuest(const QuestConfig& config) const {
    return config.id.empty() || !Knows(config.questType) ? nullptr : std::make_shared<Quest>(config);
}

std::shared_ptr<BaseQuestBlock> DefaultQuestsFactory::CreateBlock(const QuestBlockConfig& config) const {
    if (config.id == "main_quests")
        return std::make_shared<DefaultMainQuestBlock>();
    if (config.id == "event_quests")
        return std::make_shared<BaseQuestBlock>();
    if (config.id == "daily_pack" || config.id == "week_pack")
        return std::make_shared<TimeQuestBlock>();
    return nullptr;
}

bool DefaultQuestsActivationVerifier::CanActivateQuest(const QuestConfig& config) const {
    return (config.previousId.empty() || quests.IsQuestCompleted(config.previousId)) &&
           !quests.IsQuestCompleted(config.id);
}

}  // namespace framework
