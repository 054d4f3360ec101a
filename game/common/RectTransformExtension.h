#pragma once

#include "engine/base/Numbers.h"

namespace engine {
class UiRect;
}

namespace game {

engine::Vec2 GetProperSize(const engine::UiRect& rectTransform);  // while it has none: what it asks for
// One side, without the other.
void ChangeWidth(engine::UiRect& rectTransform, float width);
void ChangeHeight(engine::UiRect& rectTransform, float height);

}  // namespace game
