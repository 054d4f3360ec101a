#pragma once

#include "tools/checks/FileCheck.h"

namespace game {
class MapPlayerPreset;
class SpawnPointWavesData;
}  // namespace game

namespace tools {

// What stands on the maps from the start, and the waves that come out of their gates.
class MapsCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckPreset(const game::MapPlayerPreset& preset);
    void CheckWaves(const game::SpawnPointWavesData& data);
};

}  // namespace tools
