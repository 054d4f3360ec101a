#pragma once

#include <string>
#include <vector>

#include "engine/assets/Record.h"
#include "game/data/units/ObjectNameSerialize.h"

namespace game {

class UnitWaveDesc {
public:
    void Describe(engine::Archive& archive);

    ObjectNameSerialize unitModel;
    int level = 1, count = 1;
};

class Wave {
public:
    void Describe(engine::Archive& archive);

    float exitTime = 0;  // seconds after the waves began
    std::vector<UnitWaveDesc> units;
};

// The enemies that come out of one gate, one wave after the other.
class SpawnPointWavesData : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    std::string awaitedBuilding;  // "ProtectBuild": they begin when whom they attack has one; empty: with the battle
    std::vector<Wave> waves;
};

}  // namespace game
