#pragma once

#include "engine/base/Numbers.h"

namespace engine {
class UiRect;
}

namespace game {

// Returns the rectangle's size, or its preferred size while it doesn't have one yet.
engine::Vec2 GetProperSize(const engine::UiRect& rectTransform);
void ChangeWidth(engine::UiRect& rectTransform, float width);
void ChangeHeight(engine::UiRect& rectTransform, float height);

}  // namespace game
