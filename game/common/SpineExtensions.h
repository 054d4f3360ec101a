#pragma once

namespace engine {
class CanvasShape;
}

namespace game {

// Scale a skeleton until its current pose is as wide, or as high, as its rectangle.
void ScaleByWidthUI(engine::CanvasShape& graphic);
void ScaleByHeightUI(engine::CanvasShape& graphic);

}  // namespace game
