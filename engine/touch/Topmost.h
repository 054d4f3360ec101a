#pragma once

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace engine {

class Camera;
class Graphic;
class Object;

// What a touch would meet.
struct Topmost {
    static Topmost At(Vec2 screen);
    static Topmost AmongGathered(Vec2 screen);  // for who asks for many places: he has gathered all canvases himself

    Ref<Graphic> graphic;  // the one drawn last, of all that take the touch
    Ref<Object> body;      // of the front-most touch shape, where the graphic lets it be seen
    Ref<Camera> camera;    // of the graphic's canvas; none for an overlay
};

}  // namespace engine
