#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "framework/quests/Quest.h"

namespace framework {
class BaseQuestBlock;

class IQuestConfigsFactory {
public:
    virtual ~IQuestConfigsFactory() = default;
    virtual std::optional<QuestConfig> CreateQuest(const engine::Json& config) const = 0;
    virtual std::vector<QuestBlockConfig> CreateBlockConfigs(const engine::Json& configs) const = 0;
};

// Both functions return null if the game doesn't have that kind.
class IQuestsFactory {
public:
    virtual ~IQuestsFactory() = default;
    virtual QuestPtr CreateQuest(const QuestConfig& config) const = 0;
    virtual std::shared_ptr<BaseQuestBlock> CreateBlock(const QuestBlockConfig& config) const = 0;
};

// CanActivateQuest isn't called for the random quests of a TimeQuestBlock.
class IQuestsActivationVerifier {
public:
    virtual ~IQuestsActivationVerifier() = default;
    virtual bool CanActivateQuest(const QuestConfig& config) const = 0;
    virtual bool CanActivateBlock(const std::string& blockId) const = 0;
};

// Lets the game end a block before its time is over.
class IQuestsLifetimeManager {
public:
    virtual ~IQuestsLifetimeManager() = default;
    virtual bool IsBlockExpired(const BaseQuestBlock& block) const = 0;
};

// Services that a game can replace. Null: the default one is used.
class IQuestsServiceCollection {
public:
    virtual ~IQuestsServiceCollection() = default;
    virtual const IQuestConfigsFactory* QuestConfigsFactory() const { return nullptr; }
    virtual const IQuestsFactory* QuestsFactory() const { return nullptr; }
    virtual const IQuestsActivationVerifier* ActivationVerifier() const { return nullptr; }
    virtual const IQuestsLifetimeManager* LifetimeManager() const { return nullptr; }
};

}  // namespace framework
