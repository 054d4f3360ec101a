#include "game/data/FsmWeightsPreset.h"

#include "foundation/RandomUtils.h"

namespace game {

void FsmWeightsPreset::Describe(engine::Archive& archive) { archive("id", id)("fsms", fsms)("weights", weights); }

engine::Asset<FsmData> FsmWeightsPreset::GetFsmWithWeights() const {
    const int index = foundation::RandomUtils::GetRandomIndexFromProbabilityArray(weights);
    return index >= 0 && index < static_cast<int>(fsms.size()) ? LoadFsm(fsms[index]) : nullptr;
}

engine::Asset<FsmData> LoadFsm(const ObjectNameSerialize& name) { return name.GetFromZelkAsset<FsmData>("fsm"); }

}  // namespace game
