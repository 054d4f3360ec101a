#pragma once

#include "game/map/towers/ProtectBuild.h"

namespace game {

// Has its bullets, and no other arts.
class ProtectGun : public ProtectBuild {};

}  // namespace game
