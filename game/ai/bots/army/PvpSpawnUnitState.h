#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {
class FightUnit;
class ModelSpawnMapObject;

class PvpSpawnUnitState : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    const ModelSpawnMapObject* DrawCardForItsGold() const;
    void Sort(FightUnit& unit);

    // How many more squads go to attack and to defence before the counting starts again.
    int priorityAttacked = 0, priorityDefence = 0;
};

}  // namespace game
