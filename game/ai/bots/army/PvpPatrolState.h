#pragma once

#include "engine/base/Numbers.h"
#include "game/ai/bots/PvpState.h"

namespace game {
class FightUnit;

// Sends the defenders to a random place near the castle.
class PvpPatrolState : public PvpState {
protected:
    engine::Task<> Act() override;

private:
    void SendTo(engine::Vec2 place) const;
    static engine::Task<> PickNoFights(FightUnit& unit);  // the unit starts no fights for some seconds
};

}  // namespace game
