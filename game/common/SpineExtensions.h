#pragma once

namespace engine {
class CanvasShape;
}

namespace game {

// Fit a skeleton into its rectangle, as it stands at this moment.
void ScaleByWidthUI(engine::CanvasShape& graphic);
void ScaleByHeightUI(engine::CanvasShape& graphic);

}  // namespace game
