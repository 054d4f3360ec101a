/*
 * Maps the corners of the free box from map units to the screen and on to this graphic's own
 * coordinates at each test, so the hole follows the camera. Without a camera, no touch is taken.
 */
#include "game/map/MapLock.h"

#include "engine/canvas/UiRect.h"
#include "engine/map/Camera.h"
#include "engine/objects/Pick.h"

namespace game {

bool MapLock::Contains(engine::Vec2 local) const {
    if (!Graphic::Contains(local) || !camera)
        return false;
    const engine::Vec2 from = engine::ScreenToLocal(*Rect(), camera->ToScreen(free.min), nullptr),
                       to = engine::ScreenToLocal(*Rect(), camera->ToScreen(free.Max()), nullptr);
    return !engine::Box{from, to - from}.Contains(local);
}

}  // namespace game
