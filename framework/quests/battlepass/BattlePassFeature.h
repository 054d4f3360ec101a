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

// Tracks of rewards, one for each season. The game says whose turn it is. A season that began with published numbers
// goes on only at the services that have published them, any other wherever the player is.
class BattlePassFeature : public Feature, public ICoreSaveable {
public:
    explicit BattlePassFeature(const BattlePassFeatureConfig& config);
    ~BattlePassFeature() override;

    std::vector<FeatureDependencyType> DependencyMask() const override;

    std::int64_t LevelPoints() const { return params.LevelPoints; }
    const std::vector<std::shared_ptr<ZELKShopItem>>& BattlePassShopItemList() const { return products; }
    // Of passes that today's numbers lack. Theirs may run, or be paid for days later.
    const std::vector<std::shared_ptr<ZELKShopItem>>& FormerShopItemList() const { return formerProducts; }
    const std::vector<std::unique_ptr<BattlePassInstance>>& BattlePassInstances() const { return instances; }
    BattlePassInstance* GetBattlePassInstance(int battlePassId) const;  // may be missing
    BattlePassInstance* Running() const;  // the first whose season runs, if any; one of these services first
    static PassName NameOf(const BattlePassInstance& pass);
    // Somebody has paid for this pass, which may wait at other services. False: its season is over, or it is paid.
    bool SetPurchased(const PassName& pass);
    void BeginSeason(BattlePassInstance& pass);                                   // by today's numbers
    ZELKShopItem* ProductOf(int battlePassId) const;                              // none: it cannot be bought
    std::optional<RewardViewConfig> GetRewardViewByType(int type, int id) const;  // none: it has no look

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

    BattlePassConfig params;
    bool arePublished = false;  // by the present services; others have other passes
    std::vector<std::shared_ptr<ZELKShopItem>> products, formerProducts;  // shared with the shop: it knows their prices
    std::vector<std::unique_ptr<BattlePassInstance>> instances;
    std::unique_ptr<Saved> saved;  // as it was read, and what has changed since the last save
};

}  // namespace framework
