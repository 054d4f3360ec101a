#pragma once

#include <cstdint>

#include "game/players/targets/IEndTarget.h"

namespace game {

// "collect_gold:800": the player's workers must bring home this much gold. It counts from the moment when the goal's
// turn comes.
class CollectGoldTarget : public IEndTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override { goldCollect = WholeParam(param, 1); }
    void OnEnable() override;
    bool CheckConfirmTarget(const MapController& map, const Params& param) override;
    bool IsReached() const override;
    std::string NameTarget() const override;

private:
    std::int64_t goldCollect = 0;
};

}  // namespace game
