#pragma once

#include <cstdint>

#include "game/players/targets/IEndTarget.h"

namespace game {

// "collect_gold:800": the player's workers have brought home so much, from its turn on.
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
