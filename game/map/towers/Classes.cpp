/*
 * Puts the tower classes into the engine's class registry with one call, the base class
 * ProtectBuild included.
 */
#include "game/map/towers/Classes.h"

#include "engine/base/Classes.h"
#include "game/map/towers/BeamTower.h"
#include "game/map/towers/ProtectGun.h"
#include "game/map/towers/SupportTower.h"

namespace game {

void RegisterTowers() { engine::Classes::Get().Add<BeamTower, ProtectBuild, ProtectGun, SupportTower>(); }

}  // namespace game
