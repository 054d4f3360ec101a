#pragma once

#include "tests/game/data/FileCheck.h"

namespace game {
class MapPlayerPreset;
class SpawnPointWavesData;

// What stands on the maps from the start, and the waves that come out of their gates.
class MapsCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckPreset(const MapPlayerPreset& preset);
    void CheckWaves(const SpawnPointWavesData& data);
};

}  // namespace game
