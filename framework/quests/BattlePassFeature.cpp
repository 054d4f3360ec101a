/*
 * Makes one BattlePassInstance for each pass in the parameters file, finds them by id or by
 * whether they run, and saves their progress. The instances are made in InitProcess and own all
 * progress, so reading a state before that would restore nothing.
 */
#include "framework/quests/BattlePassFeature.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "framework/backend/ContentFiles.h"

namespace framework {

BattlePassFeature::BattlePassFeature(const BattlePassFeatureConfig& config)
    : Feature(FeatureDependencyType::BattlePass, "BattlePass Feature"), config(config) {}

std::vector<FeatureDependencyType> BattlePassFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {CoreDefaults, ZELK, ZELKFiles, Alerts, Chronometer};
}

engine::Task<foundation::AsyncResult<>> BattlePassFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    params = ContentFiles::Get().ReadParams<BattlePassConfig>(config.paramsFileName);
    for (const BattlePassDataConfig& pass : params.BattlePassData)
        instances.push_back(std::make_unique<BattlePassInstance>(pass, params.LevelPoints));
    co_return foundation::AsyncResult<>();
}

BattlePassInstance* BattlePassFeature::GetBattlePassInstance(int battlePassId) const {
    // Gives null for an unknown id. The feature keeps ownership of the instance.
    const auto found = std::ranges::find(instances, battlePassId, [](const auto& pass) { return pass->Id(); });
    return found == instances.end() ? nullptr : found->get();
}

BattlePassInstance* BattlePassFeature::Running() const {
    // If several passes run, the first in the order of the parameters file is returned.
    const auto found = std::ranges::find_if(instances, [](const auto& pass) { return pass->GetBattlePassStarted(); });
    return found == instances.end() ? nullptr : found->get();
}

void BattlePassFeature::DescribeState(engine::Archive& state) {
    // Each pass is saved under its id, so ids must differ and stay the same between versions of
    // the parameters.
    for (const auto& pass : instances)
        state(std::to_string(pass->Id()), *pass);
}

void BattlePassFeature::StateRead(bool found) {
    // Without a saved state, every pass starts at level 1 with no points and no purchase.
    if (!found)
        for (const auto& pass : instances)
            pass->Reset();
}

}  // namespace framework
