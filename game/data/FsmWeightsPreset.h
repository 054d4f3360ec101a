#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "game/data/FsmData.h"
#include "game/data/units/ObjectNameSerialize.h"

namespace game {

// State graphs for opponents with different characters. The weights say how frequent each one is.
class FsmWeightsPreset : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    engine::Asset<FsmData> GetFsmWithWeights() const;  // null if the drawn graph doesn't exist

    int id = 0;
    std::vector<ObjectNameSerialize> fsms;
    std::vector<float> weights;  // one for each graph
};

// Loads a graph from the bundle "fsm"; null if it isn't there.
engine::Asset<FsmData> LoadFsm(const ObjectNameSerialize& name);

}  // namespace game
