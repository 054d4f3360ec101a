#pragma once

#include "tests/game/data/FileCheck.h"

namespace game {
class EffectModel;
class InfoUpgrade;
class ModelSpawnMapObject;

// Each unit, building and upgrade that the player may meet.
class UnitsCheck : public FileCheck {
public:
    using FileCheck::FileCheck;
    void Run();

private:
    void CheckModel(const ModelMapObject& model);
    void CheckSpawned(const ModelSpawnMapObject& model);
    void CheckAbility(const EffectModel& ability, const std::string& field);
    void CheckUpgrade(const InfoUpgrade& upgrade);
};

}  // namespace game
