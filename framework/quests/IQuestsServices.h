#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "framework/quests/Quest.h"

namespace framework {
class BaseQuestBlock;

// Reads quests that come as JSON.
class IQuestConfigsFactory {
public:
    virtual ~IQuestConfigsFactory() = default;
    virtual std::optional<QuestConfig> CreateQuest(const engine::Json& config) const = 0;  // none: of an unknown type
    virtual std::vector<QuestBlockConfig> CreateBlockConfigs(const engine::Json& configs) const = 0;
};

// Which quests and blocks there are. None: the game has no such kind.
class IQuestsFactory {
public:
    virtual ~IQuestsFactory() = default;
    virtual QuestPtr CreateQuest(const QuestConfig& config) const = 0;
    virtual std::shared_ptr<BaseQuestBlock> CreateBlock(const QuestBlockConfig& config) const = 0;
};

// May they be given to the player now? Quests of a period are not asked for.
class IQuestsActivationVerifier {
public:
    virtual ~IQuestsActivationVerifier() = default;
    virtual bool CanActivateQuest(const QuestConfig& config) const = 0;
    virtual bool CanActivateBlock(const std::string& blockId) const = 0;
};

// Blocks end by the clock, or when the game says so.
class IQuestsLifetimeManager {
public:
    virtual ~IQuestsLifetimeManager() = default;
    virtual bool IsBlockExpired(const BaseQuestBlock& block) const = 0;
};

// What a game does in its own way. None: as usual.
class IQuestsServiceCollection {
public:
    virtual ~IQuestsServiceCollection() = default;
    virtual const IQuestConfigsFactory* QuestConfigsFactory() const { return nullptr; }
    virtual const IQuestsFactory* QuestsFactory() const { return nullptr; }
    virtual const IQuestsActivationVerifier* ActivationVerifier() const { return nullptr; }
    virtual const IQuestsLifetimeManager* LifetimeManager() const { return nullptr; }
};

}  // namespace framework
