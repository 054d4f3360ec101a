#pragma once

#include <cstdint>

#include "game/players/targets/IEndTarget.h"

namespace game {

// "time_left:240": the player must hold out for this many seconds.
class TimeLeftTarget : public IEndTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override { timeEnd = WholeParam(param, 1); }
    bool CheckConfirmTarget(const MapController& map, const Params& param) override;
    std::string NameTarget() const override;

private:
    std::int64_t timeEnd = 0;  // seconds left
};

}  // namespace game
