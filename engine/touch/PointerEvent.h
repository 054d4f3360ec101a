#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"

namespace engine {

class Camera;
class Object;

struct PointerEvent {
    int pointer = 0;                      // number of the finger; -1 is the mouse
    Vec2 position, pressPosition, delta;  // pixels
    int clicks = 0;                       // 2: a double tap
    bool dragging = false;
    std::vector<Ref<Object>> hovered;  // the topmost object under the pointer, then its ancestors
    Ref<Object> pressed, dragged;
    Ref<Camera> camera;  // the camera of the pressed canvas; null for an Overlay canvas
};

}  // namespace engine
