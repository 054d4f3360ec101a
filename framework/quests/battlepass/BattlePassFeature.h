#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "framework/core/PassName.h"
#include "framework/core/features/Feature.h"
#include "framework/quests/battlepass/BattlePassConfig.h"
#include "framework/quests/battlepass/BattlePassInstance.h"
#include "framework/save/interfaces/ICoreSaveable.h"

namespace framework {

// The battle passes. The game decides which of them has a season now. If services have published a pass, its season
// continues only while the player uses these services.
class BattlePassFeature : public Feature, public ICoreSaveable {
public:
    explicit BattlePassFeature(const BattlePassFeatureConfig& config);
    ~BattlePassFeature() override;

    std::vector<FeatureDependencyType> DependencyMask() const override;

    const std::vector<std::shared_ptr<ZELKShopItem>>& BattlePassShopItemList() const { return products; }
    // The shipped products, if services have published others. The season of a shipped pass may still be running, and
    // some players pay days after they have ordered.
    const std::vector<std::shared_ptr<ZELKShopItem>>& FormerShopItemList() const { return formerProducts; }
    const std::vector<std::unique_ptr<BattlePassInstance>>& BattlePassInstances() const { return instances; }
    BattlePassInstance* GetBattlePassInstance(int battlePassId) const;
    // Null if no season is running. If there are several, those of the services in use come first.
    BattlePassInstance* Running() const;
    static PassName NameOf(const BattlePassInstance& pass);
    // Marks the pass as bought. It may belong to other services than those in use. False: the pass has no running
    // season, or was bought before.
    bool SetPurchased(const PassName& pass);
    void BeginSeason(BattlePassInstance& pass);
    ZELKShopItem* ProductOf(int battlePassId) const;  // null if the pass can't be bought
    std::optional<RewardViewConfig> GetRewardViewByType(int type, int id) const;

    std::string SaveKey() const override { return "bttlpss"; }
    void DescribeState(engine::Archive& state) override;
    void StateRead(bool found) override;

private:
    engine::Task<foundation::AsyncResult<>> InitProcess(const FeaturesInitOptions& initOptions,
                                                        IFeatureStorage& featureStorage) override;

    const BattlePassFeatureConfig config;
    struct Saved;

    void Read(const std::string& id);
    void Add(const BattlePassConfig& from);

    bool arePublished = false;  // true: the services in use have published these passes
    // Shared with the shop, which sets their prices.
    std::vector<std::shared_ptr<ZELKShopItem>> products, formerProducts;
    std::vector<std::unique_ptr<BattlePassInstance>> instances;
    std::unique_ptr<Saved> saved;  // what the save contains, also for services that aren't in use
};

}  // namespace framework
