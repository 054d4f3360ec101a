#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {
class FightUnit;
class ModelSpawnMapObject;

// Calls a squad of its deck, and says whether it attacks or defends.
class PvpSpawnUnitState : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    const ModelSpawnMapObject* DrawCardForItsGold() const;  // none
    void Sort(FightUnit& unit);

    int priorityAttacked = 0, priorityDefence = 0;  // so many more go there before both begin anew
};

}  // namespace game
