/*
 * Puts a World canvas among the map's drawables: Bounds() tells how much room it takes, and
 * DrawOn() hands the drawing to Canvases. Both find the canvas through the rectangle on the same
 * object.
 */
#include "engine/canvas/WorldCanvas.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"

namespace engine {

Box WorldCanvas::Bounds() const {
    const UiRect* rect = UiRect::Of(*Owner());
    const Canvas* canvas = rect ? rect->Parts().canvas : nullptr;
    // An empty box stands for a canvas that is off or not in World mode.
    if (!canvas || !canvas->IsEnabled() || canvas->ModeNow() != Canvas::Mode::World)
        return {};
    // Larger than the rectangle, because texts and bars may reach over its edge.
    const Box box = rect->Local();
    // Adds the full size on each side: -50 to 50 becomes -150 to 150.
    return {box.min - box.size, box.size * 3};
}

void WorldCanvas::DrawOn(Painter& painter, const Placement& placement) const {
    const UiRect* rect = UiRect::Of(*Owner());
    if (const Canvas* canvas = rect ? rect->Parts().canvas : nullptr)
        Canvases::Get().DrawInWorld(*canvas, painter, placement);
}

}  // namespace engine
