#pragma once

#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "engine/picture/Picture.h"

namespace engine {

class Camera;
class Painter;
class Renderer;

// Draws each frame: what the cameras see, in their order, then what lies over all of them.
class Cameras {
public:
    static Cameras& Get();
    Cameras();
    ~Cameras();

    std::vector<Camera*> InOrder() const;  // the active ones, by depth

    Event<Painter&, Camera&> onWorldDrawn;  // time for the canvases of a camera, then for its Shade
    Event<Painter&> onAllDrawn;             // time for what no camera shows: overlays

    // What a player would see now. Where nothing is drawn, a renderer in memory does it for this one picture.
    engine::Picture Picture();

private:
    friend class Camera;

    void Draw(Renderer& renderer);

    std::unique_ptr<Renderer> forPictures;  // kept, since all pages would have to be read again
    std::vector<Camera*> active;            // in the order in which they woke
    Subscription everyFrame;
};

}  // namespace engine
