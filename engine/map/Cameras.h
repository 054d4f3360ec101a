#pragma once

#include <memory>
#include <vector>

#include "engine/base/Event.h"
#include "engine/picture/Picture.h"

namespace engine {

class Camera;
class Painter;
class Renderer;

// Draws each frame: first what the cameras see, then the overlays.
class Cameras {
public:
    static Cameras& Get();
    Cameras();
    ~Cameras();

    std::vector<Camera*> InOrder() const;

    Event<Painter&, Camera&> onWorldDrawn;  // raised when the camera has drawn the world: its canvases are drawn then
    Event<Painter&> onAllDrawn;             // raised after all cameras: the overlays are drawn then

    // Returns what a player would see now. If the game runs without a renderer, one in memory draws this picture.
    engine::Picture Picture();

private:
    friend class Camera;

    void Draw(Renderer& renderer);

    std::unique_ptr<Renderer> forPictures;
    std::vector<Camera*> active;
    Subscription everyFrame;
};

}  // namespace engine
