#pragma once

#include <string>

#include "framework/quests/DefaultQuestsServices.h"

namespace game {

class CustomQuestsFactory : public framework::IQuestsFactory {
public:
    framework::QuestPtr CreateQuest(const framework::QuestConfig& config) const override;
    std::shared_ptr<framework::BaseQuestBlock> CreateBlock(const framework::QuestBlockConfig& config) const override;
};

// Reads quests from JSON. The game doesn't use it, because its own quests are records.
class QuestsConfigsFactory : public framework::DefaultQuestsConfigsFactory {
public:
    static constexpr const char *TypeKey = "type", *GoldKey = "gold", *ArenaWinKey = "arena", *WaveKey = "wave";

    std::optional<framework::QuestConfig> CreateQuest(const engine::Json& config) const override;
    std::vector<framework::QuestBlockConfig> CreateBlockConfigs(const engine::Json&) const override { return {}; }
};

class CustomQuestsServiceCollection : public framework::IQuestsServiceCollection {
public:
    const framework::IQuestsFactory* QuestsFactory() const override { return &factory; }

private:
    const CustomQuestsFactory factory;
};

}  // namespace game
