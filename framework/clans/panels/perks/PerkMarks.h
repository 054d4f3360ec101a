#pragma once

#include "engine/objects/Component.h"

namespace framework {

// The two components below do nothing. Authors of templates use them to mark an object that shows a perk, and a place
// where perks appear.
class PerkMarkController : public engine::Component {};
class PerkSpawnController : public engine::Component {};

}  // namespace framework
