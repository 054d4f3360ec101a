#include "framework/quests/battlepass/BattlePassFeature.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"

namespace framework {

BattlePassFeature::BattlePassFeature(const BattlePassFeatureConfig& config)
    : Feature(FeatureDependencyType::BattlePass, "BattlePass Feature"), config(config) {}

std::vector<FeatureDependencyType> BattlePassFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {CoreDefaults, ZELK, ZELKFiles, Alerts, Chronometer};
}

engine::Task<foundation::AsyncResult<>> BattlePassFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    params = ContentFiles::Get().ReadParams<BattlePassConfig>(config.paramsFileName);
    for (const ZELKShopItem& item : params.ShopDataList)
        products.push_back(std::make_shared<ZELKShopItem>(item));
    for (const BattlePassDataConfig& pass : params.BattlePassData)
        instances.push_back(std::make_unique<BattlePassInstance>(pass, params.LevelPoints));
    co_return foundation::AsyncResult<>();
}

BattlePassInstance* BattlePassFeature::GetBattlePassInstance(int battlePassId) const {
    const auto found = std::ranges::find(instances, battlePassId, [](const auto& pass) { return pass->Id(); });
    return found == instances.end() ? nullptr : found->get();
}

BattlePassInstance* BattlePassFeature::Running() const {
    const auto found = std::ranges::find_if(instances, [](const auto& pass) { return pass->GetBattlePassStarted(); });
    return found == instances.end() ? nullptr : found->get();
}

ZELKShopItem* BattlePassFeature::ProductOf(int battlePassId) const {
    const auto found = std::ranges::find(products, battlePassId, [](const auto& item) { return item->Id; });
    return found == products.end() ? nullptr : found->get();
}

std::optional<RewardViewConfig> BattlePassFeature::GetRewardViewByType(int type, int id) const {
    const auto& looks = config.viewConfig.rewardItems;
    const auto found = std::ranges::find(looks, type, &RewardViewConfig::type);
    if (found == looks.end())
        return {};
    RewardViewConfig look = *found;
    const IGameAdapter& game = *QNGC::Feature<CoreDefaultsFeature>()->GameAdapter();
    if (const std::string picture = game.TakeBattlePassViewAsset(type, id); !picture.empty()) {
        look.icon = picture;
        look.localizationKey = game.TakeBattlePassLocalizationKey(type, id);
    }
    if (look.icon.empty())  // a card that the makers have taken back
        return {};
    return look;
}

void BattlePassFeature::DescribeState(engine::Archive& state) {
    for (const auto& pass : instances) {
        const std::string id = std::to_string(pass->Id());
        if (!state.Reading()) {
            state(id, *pass);
            continue;
        }
        engine::Json saved;
        state(id, saved);
        try {
            engine::ReadRecord(engine::JsonView(saved), *pass, SaveKey());
        } catch (const engine::Error&) {  // the others are read all the same
            engine::ReportException("BattlePassFeature");
            pass->Reset();
        }
    }
}

void BattlePassFeature::StateRead(bool found) {
    if (!found)
        for (const auto& pass : instances)
            pass->Reset();
}

}  // namespace framework
