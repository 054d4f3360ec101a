#pragma once

namespace engine {
class CanvasShape;
}

namespace game {

// Scale a skeleton so that its current pose fits into its rectangle.
void ScaleByWidthUI(engine::CanvasShape& graphic);
void ScaleByHeightUI(engine::CanvasShape& graphic);

}  // namespace game
