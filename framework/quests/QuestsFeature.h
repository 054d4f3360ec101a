#pragma once

#include <memory>
#include <string>
#include <vector>

#include "foundation/Block.h"
#include "framework/core/features/Feature.h"
#include "framework/quests/BaseQuestBlock.h"
#include "framework/quests/DefaultQuestsServices.h"
#include "framework/quests/QuestBlocksKeysState.h"
#include "framework/quests/QuestsFeatureConfig.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace framework {
class IGameQuestsModule;
class TimeQuestBlock;

struct QuestBlockTabData {
    std::string Id;
    int Order = 0;
};

struct QuestRewardTakeData {
    std::string QuestId, QuestBlockId;
};

// The player's quests. The game provides them, reports progress and gives the rewards. If the time of a finished quest
// is over, its reward is given even if the player hasn't taken it. Timed quests that services have published continue
// only while the player uses these services.
class QuestsFeature : public InstantFeature, public ICoreSaveable {
public:
    explicit QuestsFeature(const QuestsFeatureConfig& config);
    ~QuestsFeature() override;
    std::vector<FeatureDependencyType> DependencyMask() const override;

    void Initialize(IGameQuestsModule& game);  // called when the game is loaded; there are no quests before that

    const IQuestConfigsFactory& QuestConfigsFactory() const;
    const IQuestsFactory& QuestsFactory() const;
    const IQuestsActivationVerifier& ActivationVerifier() const;
    const IQuestsLifetimeManager& LifetimeManager() const;

    // Shared, because screens may still show a block that was replaced.
    using QuestBlockPtr = std::shared_ptr<BaseQuestBlock>;
    const std::vector<QuestBlockPtr>& QuestsBlocks() const { return questsBlocks; }
    QuestBlockPtr FindBlock(const std::string& blockId) const;
    std::vector<QuestBlockTabData> BlockTabs() const;  // all blocks of the game, also those that aren't running
    bool IsQuestCompleted(const std::string& questId) const;
    // The seconds until a block with a time limit ends; 0 or less: it has ended.
    std::int64_t GetQuestBlockExpireTime(const TimeQuestBlock& block) const;

    void UpdateQuest(const std::string& questId, std::int64_t progress);
    void TakeReward(const Quest& quest);
    void TakeChestReward(const std::string& blockId);
    void GoToRequest(const Quest& quest);

    void ShowResetQuestsAlert(const std::string& blockId);
    void ProcessResetBlock(const std::string& blockId, foundation::Block<> onSucceed, foundation::FailBlock onFail);

    std::string GetQuestLocalization(const Quest& quest) const;
    std::string GetQuestTabLocalization(const std::string& blockId) const;  // a text key; empty: there is none
    // Null if the reward can't be shown.
    const QuestRewardViewConfig* GetQuestRewardView(const QuestRewardConfig& reward) const;

    engine::Event<const QuestRewardTakeData&> OnQuestRewardTaken;
    engine::Event<const std::string&> OnQuestProgressChanged;            // the quest's id
    engine::Event<const std::string&> OnBlockReset, OnChestRewardTaken;  // the block's id
    // Raised with the ids of blocks that have ended.
    engine::Event<const std::vector<std::string>&> OnCheckTimerUpdated;

    std::string SaveKey() const override { return "quests_feature"; }
    void DescribeState(engine::Archive& state) override;

private:
    template <class Service>
    const Service& Find(const Service* (IQuestsServiceCollection::*service)() const) const;

    struct Saved;

    const QuestBlockConfig* FindConfig(const std::string& blockId) const;
    QuestBlockPtr CreateBlock(const QuestBlockConfig& config);  // null if the block can't start now
    // Creates the block from its saved state; null if the player hasn't started it.
    QuestBlockPtr GoOnWith(const QuestBlockConfig& config, const engine::Json& blocks);
    void Begin(const QuestBlockConfig& config);
    bool IsExpired(const BaseQuestBlock& block) const;
    void CheckQuestsByTime();
    // If the block has ended, replaces or removes it and returns true; otherwise starts quests that can start now.
    bool CheckQuest(const QuestBlockPtr& block);
    void Replace(const QuestBlockPtr& block, const QuestBlockPtr& next);
    void PayEarned(BaseQuestBlock& block);

    const QuestsFeatureConfig config;
    const DefaultQuestsServiceCollection coreServices;
    IGameQuestsModule* game = nullptr;
    QuestBlocksKeysState keys;
    std::vector<QuestBlockPtr> questsBlocks;
    std::unique_ptr<Saved> saved;  // what the save contains, also for services that aren't in use
    engine::Subscription ticks;
};

}  // namespace framework
