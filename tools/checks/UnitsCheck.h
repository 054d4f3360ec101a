#pragma once

#include "tools/checks/FileCheck.h"

namespace game {
class EffectModel;
class InfoUpgrade;
class ModelSpawnMapObject;
}  // namespace game

namespace tools {

class UnitsCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckModel(const game::ModelMapObject& model);
    void CheckSpawned(const game::ModelSpawnMapObject& model);
    void CheckAbility(const game::EffectModel& ability, const std::string& field);
    void CheckUpgrade(const game::InfoUpgrade& upgrade);
};

}  // namespace tools
