/*
 * Finds what lies under a screen point: first the topmost graphic, then a touch shape if no
 * graphic hides it. At brings the canvases up to date and then runs the same search as
 * AmongGathered.
 */
#include "engine/touch/Topmost.h"

#include <vector>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasTree.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/Graphic.h"
#include "engine/map/Camera.h"
#include "engine/map/TouchShape.h"
#include "engine/objects/Object.h"
#include "engine/touch/Raycaster.h"
#include "engine/touch/TouchedAt.h"

namespace engine {

Topmost Topmost::At(Vec2 screen) {
    Canvases::Get().Gather();
    return AmongGathered(screen);
}

Topmost Topmost::AmongGathered(Vec2 screen) {
    Topmost found;
    std::vector<Ref<Graphic>> hits;
    const std::vector<Canvases::Layer>& layers = Canvases::Get().InOrder();
    for (auto layer = layers.rbegin(); layer != layers.rend() && !found.graphic; ++layer)
        for (const CanvasTree::Member& member : layer->tree->Canvases()) {
            // Canvases of this tree that belong to another layer are passed over here.
            const Raycaster* raycaster =
                member.layer == layer->index ? member.canvas->Owner()->Get<Raycaster>() : nullptr;
            if (!raycaster || !raycaster->IsEnabled())
                continue;
            hits.clear();
            raycaster->Collect(screen, hits);
            // Only the first hit of each canvas matters. Within a layer the greater Depth wins,
            // and a tie keeps the earlier canvas.
            if (!hits.empty() && (!found.graphic || hits.front()->Depth() > found.graphic->Depth())) {
                found.graphic = hits.front();
                found.camera = layer->tree->Root().CameraNow();
            }
        }
    // With showsWorld, both graphic and body can be set.
    if (!found.graphic || found.graphic->showsWorld)
        if (const TouchShape* shape = TouchedAt(screen))
            found.body = shape->Owner();
    return found;
}

}  // namespace engine
