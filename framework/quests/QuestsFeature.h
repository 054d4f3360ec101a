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

// The player's quests. The game says what there is to do and what has been done, and pays. Whatever was earned is paid,
// also when its time is over before it was taken. Packs of a time that were drawn from published numbers go on only at
// the services that have published them; all other quests go on wherever he plays.
class QuestsFeature : public InstantFeature, public ICoreSaveable {
public:
    explicit QuestsFeature(const QuestsFeatureConfig& config);
    ~QuestsFeature() override;
    std::vector<FeatureDependencyType> DependencyMask() const override;

    void Initialize(IGameQuestsModule& game);  // the game has been loaded: from now on there are quests

    // The game's own ones, where it has them.
    const IQuestConfigsFactory& QuestConfigsFactory() const;
    const IQuestsFactory& QuestsFactory() const;
    const IQuestsActivationVerifier& ActivationVerifier() const;
    const IQuestsLifetimeManager& LifetimeManager() const;

    using QuestBlockPtr = std::shared_ptr<BaseQuestBlock>;  // screens still show it when others have taken its place
    const std::vector<QuestBlockPtr>& QuestsBlocks() const { return questsBlocks; }
    QuestBlockPtr FindBlock(const std::string& blockId) const;  // none: there is none now
    std::vector<QuestBlockTabData> BlockTabs() const;           // all that the game has
    bool IsQuestCompleted(const std::string& questId) const;
    std::int64_t GetQuestBlockExpireTime(const TimeQuestBlock& block) const;  // seconds left, 0 and less: it is over

    void UpdateQuest(const std::string& questId, std::int64_t progress);
    void TakeReward(const Quest& quest);
    void TakeChestReward(const std::string& blockId);
    void GoToRequest(const Quest& quest);

    // New quests for hard currency.
    void ShowResetQuestsAlert(const std::string& blockId);
    void ProcessResetBlock(const std::string& blockId, foundation::Block<> onSucceed, foundation::FailBlock onFail);

    std::string GetQuestLocalization(const Quest& quest) const;
    std::string GetQuestTabLocalization(const std::string& blockId) const;                   // a key; empty: none
    const QuestRewardViewConfig* GetQuestRewardView(const QuestRewardConfig& reward) const;  // none: it has no look

    engine::Event<const QuestRewardTakeData&> OnQuestRewardTaken;
    engine::Event<const std::string&> OnQuestProgressChanged;            // the quest
    engine::Event<const std::string&> OnBlockReset, OnChestRewardTaken;  // the block
    engine::Event<const std::vector<std::string>&> OnCheckTimerUpdated;  // their time was up, and others came

    std::string SaveKey() const override { return "quests_feature"; }
    void DescribeState(engine::Archive& state) override;

private:
    template <class Service>
    const Service& Find(const Service* (IQuestsServiceCollection::*service)() const) const;

    struct Saved;

    const QuestBlockConfig* FindConfig(const std::string& blockId) const;  // none: today's numbers lack it
    QuestBlockPtr CreateBlock(const QuestBlockConfig& config);             // none: there is no such block now
    QuestBlockPtr GoOnWith(const QuestBlockConfig& config, const engine::Json& blocks);  // none: he has not begun it
    void Begin(const QuestBlockConfig& config);
    bool IsExpired(const BaseQuestBlock& block) const;
    void CheckQuestsByTime();
    bool CheckQuest(const QuestBlockPtr& block);  // true: another one has taken its place
    void Replace(const QuestBlockPtr& block, const QuestBlockPtr& next);
    void PayEarned(BaseQuestBlock& block);

    const QuestsFeatureConfig config;
    const DefaultQuestsServiceCollection coreServices;
    IGameQuestsModule* game = nullptr;
    QuestBlocksKeysState keys;
    std::vector<QuestBlockPtr> questsBlocks;
    std::unique_ptr<Saved> saved;  // as it was read, and what has changed since the last save
    engine::Subscription ticks;
};

}  // namespace framework
