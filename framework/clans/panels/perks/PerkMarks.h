#pragma once

#include "engine/objects/Component.h"

namespace framework {

// These components do nothing. They mark, for authors of templates, what shows a perk and where perks appear.
class PerkMarkController : public engine::Component {};
class PerkSpawnController : public engine::Component {};

}  // namespace framework
