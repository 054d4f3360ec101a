/*
 * Registers FightUnit and GolemFightUnit with the engine's class registry, in one call.
 */
#include "game/units/fight/Classes.h"

#include "engine/base/Classes.h"
#include "game/units/fight/FightUnit.h"
#include "game/units/fight/GolemFightUnit.h"

namespace game {

void RegisterFight() { engine::Classes::Get().Add<FightUnit, GolemFightUnit>(); }

}  // namespace game
