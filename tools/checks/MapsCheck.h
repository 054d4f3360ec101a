#pragma once

#include "tools/checks/FileCheck.h"

namespace game {
class MapPlayerPreset;
class SpawnPointWavesData;
}  // namespace game

namespace tools {

class MapsCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckPreset(const game::MapPlayerPreset& preset);
    void CheckWaves(const game::SpawnPointWavesData& data);
};

}  // namespace tools
