#pragma once

#include "tools/checks/FileCheck.h"

namespace game {
class MapPlayerPreset;
class SpawnPointWavesData;
}  // namespace game

namespace tools {

// Checks the objects that stand on the maps from the start, and the waves of enemies that come out of their gates.
class MapsCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckPreset(const game::MapPlayerPreset& preset);
    void CheckWaves(const game::SpawnPointWavesData& data);
};

}  // namespace tools
