#pragma once

#include "engine/base/Referable.h"
#include "game/ai/IRootStateAI.h"

namespace game {
class PlaceForCave;
class PlayerControllerAI;

// The memory of an arena bot. Its times are in seconds of game time.
class PvpRootState : public IRootStateAI {
public:
    engine::Ref<game::PlayerControllerAI> PlayerControllerAI;
    engine::Ref<PlaceForCave> PlaceForWarehouseNear;  // the site of the newest mine, which may need a warehouse
    double LastMoveUnitTime = 0;
    double LastTimePatrol = 0;
    bool IsScout = false;  // PvpMoveUnitToPlaceCave has sent fighters

    double lastAttack = 0;  // counted from the beginning of the battle
    double lastIdleFighters = 0, lastCavesLook = 0;
    bool hasSeenUnitAttacked = false;

    game::PlayerControllerAI& Player() const;
    int CountSquads() const;
    int SquadLimit() const;
    bool IsHalfFull() const;
    bool IsBuildingAttacked() const;
    bool IsQuiet() const;
};

}  // namespace game
