#pragma once

#include "engine/objects/Component.h"

namespace framework {

// These marks do nothing: a look's author sees by them what shows a skill, and where the skills appear.
class PerkMarkController : public engine::Component {};
class PerkSpawnController : public engine::Component {};

}  // namespace framework
