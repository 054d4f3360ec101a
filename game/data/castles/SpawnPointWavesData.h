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

class SpawnPointWavesData : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    // The waves begin when the attacked side has a building of this kind, for example "ProtectBuild"; empty: they don't
    // wait for a building.
    std::string awaitedBuilding;
    std::vector<Wave> waves;
};

}  // namespace game
