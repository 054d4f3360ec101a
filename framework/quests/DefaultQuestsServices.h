#pragma once

#include <string_view>

#include "framework/quests/IQuestsServices.h"

namespace framework {
class QuestsFeature;

// Blocks stand there by their ids. Quests that count neither gold nor waves are left out.
class DefaultQuestsConfigsFactory : public IQuestConfigsFactory {
public:
    std::optional<QuestConfig> CreateQuest(const engine::Json& config) const override;
    std::vector<QuestBlockConfig> CreateBlockConfigs(const engine::Json& configs) const override;
    QuestBlockConfig CreateBlock(const std::string& id, const engine::Json& config) const;

protected:
    static QuestConfig Read(const engine::Json& config);  // of whatever type
};

// What a game does not do in its own way: a story, the quests of an event, of a day and of a week. They count gold and
// waves.
class DefaultQuestsFactory : public IQuestsFactory {
public:
    static bool Knows(std::string_view questType) { return questType == "gold" || questType == "wave"; }

    QuestPtr CreateQuest(const QuestConfig& config) const override;
    std::shared_ptr<BaseQuestBlock> CreateBlock(const QuestBlockConfig& config) const override;
};

// A quest waits for the one before it, and comes once.
class DefaultQuestsActivationVerifier : public IQuestsActivationVerifier {
public:
    explicit DefaultQuestsActivationVerifier(const QuestsFeature& quests) : quests(quests) {}

    bool CanActivateQuest(const QuestConfig& config) const override;
    bool CanActivateBlock(const std::string& blockId) const override { return true; }

private:
    const QuestsFeature& quests;
};

class DefaultQuestsLifetimeManager : public IQuestsLifetimeManager {
public:
    bool IsBlockExpired(const BaseQuestBlock& block) const override { return false; }  // the clock ends those of a time
};

class DefaultQuestsServiceCollection : public IQuestsServiceCollection {
public:
    explicit DefaultQuestsServiceCollection(const QuestsFeature& quests) : activationVerifier(quests) {}

    const IQuestConfigsFactory* QuestConfigsFactory() const override { return &configsFactory; }
    const IQuestsFactory* QuestsFactory() const override { return &factory; }
    const IQuestsActivationVerifier* ActivationVerifier() const override { return &activationVerifier; }
    const IQuestsLifetimeManager* LifetimeManager() const override { return &lifetimeManager; }

private:
    const DefaultQuestsConfigsFactory configsFactory;
    const DefaultQuestsFactory factory;
    const DefaultQuestsActivationVerifier activationVerifier;
    const DefaultQuestsLifetimeManager lifetimeManager;
};

}  // namespace framework
