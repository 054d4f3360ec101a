#pragma once

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace engine {

class Camera;
class Graphic;
class Object;

// What a touch at a place would hit.
struct Topmost {
    static Topmost At(Vec2 screen);
    // Faster for many places in a row, but the caller must call Canvases::Gather before.
    static Topmost AmongGathered(Vec2 screen);

    Ref<Graphic> graphic;  // the last one drawn among the graphics that take the touch
    Ref<Object> body;      // the object of the front-most touch shape, if the graphic doesn't hide it from touches
    Ref<Camera> camera;    // the camera of the graphic's canvas; null for an Overlay canvas
};

}  // namespace engine
