#pragma once

#include "game/players/targets/IEndTarget.h"

namespace game {

// "destroy_all_enemies": the enemies' fighters, towers and warehouses must be destroyed.
class DestroyAllEnemiesTarget : public IEndTarget {
public:
    bool CheckConfirmTarget(const MapController& map, const Params& param) override;
    bool IsReached() const override { return waitTime == 0 && IsEmptyEnemy(); }
    bool ConditionToSkip() const override { return IsEmptyEnemy(); }
    std::string NameTarget() const override;

protected:
    virtual bool IsEmptyEnemy() const;

private:
    int waitTime = 2;  // the first check doesn't count, because the enemies may not have appeared yet
};

}  // namespace game
