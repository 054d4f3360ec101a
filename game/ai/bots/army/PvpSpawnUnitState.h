#pragma once

#include "game/ai/bots/PvpState.h"

namespace game {
class FightUnit;
class ModelSpawnMapObject;

// Buys a squad from the bot's deck and assigns it to attack or defence.
class PvpSpawnUnitState : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    // Draws a card that the bot can pay for now; null if there is none.
    const ModelSpawnMapObject* DrawCardForItsGold() const;
    void Sort(FightUnit& unit);

    // How many more squads go to attack and to defence before the counting starts again.
    int priorityAttacked = 0, priorityDefence = 0;
};

}  // namespace game
