#pragma once

#include "game/players/targets/IEndTarget.h"

namespace game {

// "destroy_all_enemies": their fighters, towers and warehouses.
class DestroyAllEnemiesTarget : public IEndTarget {
public:
    bool CheckConfirmTarget(const MapController& map, const Params& param) override;
    bool IsReached() const override { return waitTime == 0 && IsEmptyEnemy(); }
    bool ConditionToSkip() const override { return IsEmptyEnemy(); }
    std::string NameTarget() const override;

protected:
    virtual bool IsEmptyEnemy() const;

private:
    int waitTime = 2;  // checks until it counts: the enemies may still be coming
};

}  // namespace game
