#pragma once

#include <string_view>

#include "framework/quests/IQuestsServices.h"

namespace framework {
class QuestsFeature;

// Reads blocks from JSON, where the keys are the blocks' ids. Quests that count neither gold nor waves are left out.
class DefaultQuestsConfigsFactory : public IQuestConfigsFactory {
public:
    std::optional<QuestConfig> CreateQuest(const engine::Json& config) const override;
    std::vector<QuestBlockConfig> CreateBlockConfigs(const engine::Json& configs) const override;
    QuestBlockConfig CreateBlock(const std::string& id, const engine::Json& config) const;

protected:
    static QuestConfig Read(const engine::Json& config);
};

// Creates the main, event, daily and weekly quests for games without their own factory. These quests count gold or
// waves.
class DefaultQuestsFactory : public IQuestsFactory {
public:
    static bool Knows(std::string_view questType) { return questType == "gold" || questType == "wave"; }

    QuestPtr CreateQuest(const QuestConfig& config) const override;
    std::shared_ptr<BaseQuestBlock> CreateBlock(const QuestBlockConfig& config) const override;
};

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
    // Never ends a block early: QuestsFeature ends those with a time limit.
    bool IsBlockExpired(const BaseQuestBlock& block) const override { return false; }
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
