#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "game/data/FsmData.h"
#include "game/data/units/ObjectNameSerialize.h"

namespace game {

// State graphs for opponents with different characters.
class FsmWeightsPreset : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    engine::Asset<FsmData> GetFsmWithWeights() const;

    int id = 0;
    std::vector<ObjectNameSerialize> fsms;
    std::vector<float> weights;
};

engine::Asset<FsmData> LoadFsm(const ObjectNameSerialize& name);

}  // namespace game
