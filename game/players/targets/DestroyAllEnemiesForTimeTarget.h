#pragma once

#include <cstdint>

#include "game/players/targets/DestroyAllEnemiesTarget.h"

namespace game {

// "destroy_all_enemies_for_time:120": like destroy_all_enemies, but the battle is lost if it takes longer than this
// many seconds.
class DestroyAllEnemiesForTimeTarget : public DestroyAllEnemiesTarget {
public:
    void InitTarget(const MapController& map, const Params& param) override { timeEnd = WholeParam(param, 1); }
    bool CheckConfirmTarget(const MapController& map, const Params& param) override;
    bool IsWinCondition() const override { return timeEnd > 0; }
    std::string NameTarget() const override { return NameWithTime(false); }

protected:
    std::string NameWithTime(bool showHours) const;

private:
    std::int64_t timeEnd = 0;  // seconds left
};

}  // namespace game
