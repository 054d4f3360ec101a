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

    // How many of the next squads should become attackers, and how many defenders. When both are used up, they start
    // again from the graph's parameters S and P.
    int priorityAttacked = 0, priorityDefence = 0;
};

}  // namespace game
