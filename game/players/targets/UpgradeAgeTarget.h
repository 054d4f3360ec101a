#pragma once

#include <cstdint>

#include "game/players/targets/IEndTarget.h"

namespace game {

// "upgrade_age:1": the player's castle must reach this age. The first age is 0.
class UpgradeAgeTarget : public IEndTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override { levelAge = WholeParam(param, 1); }
    bool CheckConfirmTarget(const MapController& map, const Params& param) override;
    std::string NameTarget() const override;

private:
    std::int64_t levelAge = 0;
};

}  // namespace game
