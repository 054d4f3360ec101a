#pragma once

#include "engine/base/Referable.h"
#include "game/ai/IRootStateAI.h"

namespace game {
class PlaceForCave;
class PlayerControllerAI;

// What a bot of the arena remembers of its battle. Times are game times.
class PvpRootState : public IRootStateAI {
public:
    engine::Ref<game::PlayerControllerAI> PlayerControllerAI;  // from the first state on
    engine::Ref<PlaceForCave> PlaceForWarehouseNear;           // where it has a cave built that may want one
    double LastMoveUnitTime = 0;
    double LastTimePatrol = 0;
    bool IsScout = false;  // somebody has been sent to look for gold

    // When its conditions held last.
    double lastAttack = 0;  // since the battle began
    double lastIdleFighters = 0, lastCavesLook = 0;
    bool hasSeenUnitAttacked = false;

    game::PlayerControllerAI& Player() const;  // throws before the first state
    int CountSquads() const;
    int SquadLimit() const;  // in the present age
    bool IsHalfFull() const;
    bool IsBuildingAttacked() const;  // lately
    bool IsQuiet() const;             // for some seconds
};

}  // namespace game
