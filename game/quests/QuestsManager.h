#pragma once

#include <memory>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/base/Event.h"
#include "framework/quests/IGameQuestsModule.h"
#include "game/goods/Reward.h"
#include "game/quests/QuestType.h"

namespace game {
class CustomQuestsServiceCollection;
class QuestsConfig;
class QuestsUpdateService;

// Other code reports here what the player has done.
class QuestsManager : public framework::IGameQuestsModule {
public:
    static QuestsManager& Get();
    QuestsManager();
    ~QuestsManager() override;

    void Begin();

    void AddProgress(QuestType type, const std::vector<int>& objs = {}) { onProgress.Raise(type, objs); }
    int CheckRewardCount() const;
    engine::Event<QuestType, const std::vector<int>&> onProgress;

    const framework::QuestsFeatureParams& FeatureParams() const override;
    const framework::IQuestsServiceCollection* ServiceCollection() const override;
    const std::vector<framework::QuestBlockConfig>& QuestBlockConfigs() const override;
    bool ArePublished() const override { return config != shippedConfig; }
    const std::vector<framework::QuestBlockConfig>& ShippedBlockConfigs() const override;
    void UpdateSaved(engine::Json& blocks) override;
    std::string GetQuestLocalization(const framework::Quest& quest) const override;
    void TakeReward(const framework::Quest& quest) override;
    void GiveUntakenReward(const framework::Quest& quest) override;
    void TakeChestReward(const framework::QuestBlockChest& chest) override;
    void GoToRequest(const framework::Quest& quest) override;

    static std::vector<Reward> RewardsOf(const std::vector<framework::QuestRewardConfig>& rewards);

private:
    void FightOnceScreensAreGone();

    engine::Asset<QuestsConfig> config, shippedConfig;  // equal unless the services have published other quests
    std::unique_ptr<CustomQuestsServiceCollection> serviceCollection;
    std::unique_ptr<QuestsUpdateService> questsUpdateService;
    engine::Subscription waitsToFight;
};

}  // namespace game
