#pragma once

#include "game/map/towers/ProtectBuild.h"

namespace game {

// A plain tower: it only shoots.
class ProtectGun : public ProtectBuild {};

}  // namespace game
