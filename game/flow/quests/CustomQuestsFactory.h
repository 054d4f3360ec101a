#pragma once

#include "framework/quests/IQuestsServices.h"

namespace game {

// The game's own quests: a story, and packs of a day, a week and a month.
class CustomQuestsFactory : public framework::IQuestsFactory {
public:
    framework::QuestPtr CreateQuest(const framework::QuestConfig& config) const override;
    std::shared_ptr<framework::BaseQuestBlock> CreateBlock(const framework::QuestBlockConfig& config) const override;
};

class CustomQuestsServiceCollection : public framework::IQuestsServiceCollection {
public:
    const framework::IQuestsFactory* QuestsFactory() const override { return &factory; }

private:
    const CustomQuestsFactory factory;
};

}  // namespace game
