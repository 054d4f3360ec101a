#pragma once

#include "game/map/towers/ProtectBuild.h"

namespace game {

// A tower that adds nothing to ProtectBuild.
class ProtectGun : public ProtectBuild {};

}  // namespace game
