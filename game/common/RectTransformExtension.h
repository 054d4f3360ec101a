#pragma once

#include "engine/base/Numbers.h"

namespace engine {
class UiRect;
}

namespace game {

engine::Vec2 GetProperSize(const engine::UiRect& rectTransform);  // before its first layout: the size it asks for

}  // namespace game
