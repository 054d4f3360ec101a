/*
 * Fits a canvas shape to its rectangle along one chosen side, scaling both axes equally so that
 * the shape isn't distorted.
 */
#include "game/common/SpineExtensions.h"

#include "engine/canvas/CanvasShape.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"

namespace game {
namespace {

// The pointer to member picks the side to compare. A rectangle 300 wide and a pose 200 wide give a
// scale of 1.5, which replaces the previous scale.
void ScaleUI(engine::CanvasShape& graphic, float engine::Vec2::*side) {
    const float wanted = engine::UiRect::Of(*graphic.Owner())->Size().*side, now = graphic.Bounds().size.*side;
    // Skips empty sizes: they would cause a division by zero or shrink the object to nothing.
    if (wanted > 0 && now > 0)
        graphic.Owner()->SetLocalScale({wanted / now, wanted / now});
}

}  // namespace

void ScaleByWidthUI(engine::CanvasShape& graphic) { ScaleUI(graphic, &engine::Vec2::x); }

void ScaleByHeightUI(engine::CanvasShape& graphic) { ScaleUI(graphic, &engine::Vec2::y); }

}  // namespace game
