#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "game/data/FsmData.h"
#include "game/data/units/ObjectNameSerialize.h"

namespace game {

// Opponents of different temper, some more frequent than others.
class FsmWeightsPreset : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    engine::Asset<FsmData> GetFsmWithWeights() const;  // none when there is no such graph

    int id = 0;
    std::vector<ObjectNameSerialize> fsms;
    std::vector<float> weights;  // one for each
};

engine::Asset<FsmData> LoadFsm(const ObjectNameSerialize& name);  // from the bundle "fsm"; none when it has none

}  // namespace game
