#include "game/quests/CustomQuestsFactory.h"

#include "engine/data/JsonView.h"
#include "framework/quests/DefaultMainQuestBlock.h"
#include "framework/quests/TimeQuestBlock.h"

namespace game {

framework::QuestPtr CustomQuestsFactory::CreateQuest(const framework::QuestConfig& config) const {
    return config.id.empty() ? nullptr : std::make_shared<framework::Quest>(config);
}

std::shared_ptr<framework::BaseQuestBlock> CustomQuestsFactory::CreateBlock(
    const framework::QuestBlockConfig& config) const {
    if (config.id == "main_quests")
        return std::make_shared<framework::DefaultMainQuestBlock>();
    if (config.id == "daily_pack" || config.id == "week_pack" || config.id == "month_pack")
        return std::make_shared<framework::TimeQuestBlock>();
    return nullptr;
}

std::optional<framework::QuestConfig> QuestsConfigsFactory::CreateQuest(const engine::Json& config) const {
    const std::string type = engine::JsonView(config)[TypeKey].Text();
    if (type != GoldKey && type != ArenaWinKey && type != WaveKey)
        return {};
    return Read(config);
}

}  // namespace game
