#pragma once

#include "engine/base/Referable.h"
#include "game/ai/IRootStateAI.h"

namespace game {
class PlaceForCave;
class PlayerControllerAI;

// The memory of an arena bot during a battle. All times are game times.
class PvpRootState : public IRootStateAI {
public:
    engine::Ref<game::PlayerControllerAI> PlayerControllerAI;  // set when the first state is entered
    engine::Ref<PlaceForCave> PlaceForWarehouseNear;           // the bot's newest mine site, which may need a warehouse
    double LastMoveUnitTime = 0;
    double LastTimePatrol = 0;
    bool IsScout = false;  // fighters were sent to look for gold

    // The times at which some conditions were last true.
    double lastAttack = 0;  // in seconds since the battle began
    double lastIdleFighters = 0, lastCavesLook = 0;
    bool hasSeenUnitAttacked = false;

    game::PlayerControllerAI& Player() const;  // throws if no state was entered yet
    int CountSquads() const;
    int SquadLimit() const;  // the limit in the castle's current age
    bool IsHalfFull() const;
    bool IsBuildingAttacked() const;  // true if a building was hit recently
    bool IsQuiet() const;             // true if nothing was hit for some seconds
};

}  // namespace game
