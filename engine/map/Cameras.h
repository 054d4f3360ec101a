#pragma once

#include <vector>

#include "engine/base/Event.h"

namespace engine {

class Camera;
class Painter;

// Draws the frame: what each camera sees, in their order, then what lies over all of them.
class Cameras {
public:
    static Cameras& Get();

    void Draw(Painter& painter);           // first the cameras with a target of their own
    std::vector<Camera*> InOrder() const;  // the active ones, by depth

    Event<Painter&, Camera&> onWorldDrawn;  // the canvases of a camera, then its Shade
    Event<Painter&> onAllDrawn;             // what no camera shows: overlays

private:
    friend class Camera;

    std::vector<Camera*> active;
};

}  // namespace engine
