/*
 * Answers questions about the bot's army and recent attacks from its player's live data, without
 * storing copies.
 */
#include "game/ai/bots/PvpRootState.h"

#include "engine/base/Error.h"
#include "engine/core/Clock.h"
#include "game/data/castles/CastleAgesModel.h"
#include "game/players/PlayerControllerAI.h"

namespace game {

// Throws until a PvpState has been entered, since PvpState::OnEnter fills in the player.
PlayerControllerAI& PvpRootState::Player() const {
    if (!PlayerControllerAI)
        throw engine::Error("the graph of an arena's bot has to begin with one of its states");
    return *PlayerControllerAI;
}

int PvpRootState::CountSquads() const { return Player().CountSquads(); }
int PvpRootState::SquadLimit() const { return static_cast<int>(Player().CurrentAge().CountUnits); }
// Doubling avoids rounding: with a limit of 5, 3 squads are enough and 2 are not.
bool PvpRootState::IsHalfFull() const { return 2 * CountSquads() >= SquadLimit(); }
// The zero position means no attack. PvpDefenceMainState restores it after sending help.
bool PvpRootState::IsBuildingAttacked() const { return !engine::Same(Player().LastAttackedPosBuilding, {}); }

bool PvpRootState::IsQuiet() const {
    constexpr double afterUnits = 5, afterBuildings = 7;
    const double now = engine::Clock::Get().Time();
    return now - Player().LastTimeAttackUnits >= afterUnits && now - Player().LastTimeAttackBuilding >= afterBuildings;
}

}  // namespace game
