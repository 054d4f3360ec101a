#pragma once

#include <string>

#include "engine/widgets/BoundEvent.h"

namespace framework {

using IntEvent = engine::BoundEvent<int>;
using FloatEvent = engine::BoundEvent<float>;
using BoolEvent = engine::BoundEvent<bool>;
using StringEvent = engine::BoundEvent<std::string>;

}  // namespace framework
