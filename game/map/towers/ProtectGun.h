/*
 * Declares a separate tower type that behaves exactly like ProtectBuild.
 */
#pragma once

#include "game/map/towers/ProtectBuild.h"

namespace game {

class ProtectGun : public ProtectBuild {};

}  // namespace game
