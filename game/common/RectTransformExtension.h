#pragma once

#include "engine/base/Numbers.h"

namespace engine {
class UiRect;
}

namespace game {

engine::Vec2 GetProperSize(const engine::UiRect& rectTransform);  // while it has none: what it asks for

}  // namespace game
