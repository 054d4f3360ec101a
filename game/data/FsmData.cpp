#include "game/data/FsmData.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "game/ai/FsmState.h"
#include "game/ai/IRootStateAI.h"

namespace game {

namespace {

template <class Base>
std::unique_ptr<Base> Create(const std::string& folder, const std::string& name) {
    std::unique_ptr<Base> made = engine::Classes::Get().Make<Base>(name);
    if (!made)
        throw engine::Error("Object with name \"" + folder + name + ", Rts\" not find.");
    return made;
}

}  // namespace

void TransitionState::Describe(engine::Archive& archive) {
    archive("id", id)("conditionId", conditionId)("weight", weight);
}

void DataState::Describe(engine::Archive& archive) {
    archive("nameState", nameState)("isFirstActive", isFirstActive)("allInOrder", allInOrder)("connectStates",
                                                                                              connectStates);
}

void FsmParam::Describe(engine::Archive& archive) { archive("nameParam", nameParam)("value", value); }

void FsmData::Describe(engine::Archive& archive) {
    archive("rootClass", rootClass)("usageStates", usageStates)("paramsFsm", paramsFsm)("states", states)(
        "ironBonusCpuHardMin", ironBonusCpuHardMin)("ironBonusCpuHardMax", ironBonusCpuHardMax)(
        "pvpCpuLevelMetaCastleMin", pvpCpuLevelMetaCastleMin)("pvpCpuLevelMetaCastleMax", pvpCpuLevelMetaCastleMax)(
        "pvpCpuLevelUnitsMin", pvpCpuLevelUnitsMin)("pvpCpuLevelUnitsMax", pvpCpuLevelUnitsMax);
}

std::unique_ptr<IRootStateAI> FsmData::GetRootState() const {
    return Create<IRootStateAI>("Entity.AI.Root.", rootClass);
}

std::unique_ptr<FsmState> FsmData::CreateFsmState(const DataState& dataState) const {
    if (!usageStates.empty() && std::ranges::find(usageStates, dataState.nameState) == usageStates.end())
        throw engine::Error("State with name \"" + dataState.nameState + "\" not find or null class state.");
    return Create<FsmState>("Entity.AI.State.", dataState.nameState);
}

}  // namespace game
