/*
 * Collects the graphics of one canvas that a touch at a screen point hits. Collect finds the
 * canvas through the owner's UiRect, brings the point into the space of its items and tests them
 * in the CanvasTree.
 */
#include "engine/touch/Raycaster.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasTree.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/UiRect.h"
#include "engine/map/Camera.h"
#include "engine/objects/Object.h"
#include "engine/touch/Input.h"

namespace engine {

void Raycaster::Describe(Archive& archive) { archive("onlyTag", onlyTag); }

void Raycaster::OnCreate() { Input::Get(); }  // creates Input, which handles touches from now on

void Raycaster::Collect(Vec2 screen, std::vector<Ref<Graphic>>& hits) const {
    const UiRect* rect = UiRect::Of(*Owner());
    const Canvas* canvas = rect ? rect->Parts().canvas : nullptr;
    const CanvasTree* tree = canvas ? Canvases::Get().TreeOf(*canvas) : nullptr;
    if (!tree)
        return;
    const Camera* camera = tree->Root().CameraNow();
    const Vec2 point = camera ? Vec2(camera->ToWorld(screen)) : screen;

    // A tree can hold the items of several canvases. Those of the other canvases are left to their
    // own Raycasters.
    const auto isMine = [&](const CanvasTree::Item& item) {
        return tree->Canvases()[item.canvas].canvas == canvas && item.graphic->takesTouches;
    };
    const auto takes = [&](const CanvasTree::Item& item) {
        return item.blocksTouches && (!item.clipped || item.clip.Contains(point)) &&
               item.graphic->Contains(item.place.Undo(point));
    };
    const std::vector<CanvasTree::Item>& items = tree->Items();
    // The items are in drawing order, so going backwards puts the topmost first.
    if (onlyTag.empty()) {
        for (auto item = items.rbegin(); item != items.rend(); ++item)
            if (isMine(*item) && takes(*item))
                hits.emplace_back(item->graphic);
        return;
    }
    // The first tagged graphic whose rectangle holds the point decides alone. If it doesn't take
    // the touch, for example because it is clipped there, nothing is hit, even if a later one
    // would.
    for (const CanvasTree::Item& item : items) {
        if (!isMine(item) || item.graphic->Owner()->tag != onlyTag ||
            !item.graphic->Rect()->Local().Contains(item.place.Undo(point)))
            continue;
        if (takes(item))
            hits.emplace_back(item.graphic);
        return;
    }
}

}  // namespace engine
