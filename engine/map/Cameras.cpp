/*
 * Draws the active cameras in depth order onto the current renderer, once per frame in the drawing
 * phase, and then shows the result. Draw runs all cameras first, then puts those without a target
 * onto a black picture, and raises onAllDrawn last so that overlays end up on top. Picture takes
 * the same path but reads the pixels back.
 */
#include "engine/map/Cameras.h"

#include <algorithm>
#include <utility>

#include "engine/core/App.h"
#include "engine/map/Camera.h"
#include "engine/picture/Painter.h"
#include "engine/picture/Renderer.h"
#include "engine/screen/Screen.h"

namespace engine {

Cameras::~Cameras() = default;

Cameras& Cameras::Get() { return App::Get().Single<Cameras>(); }

Cameras::Cameras() {
    everyFrame = App::Get().Every(
        Phase::Drawing,
        [this] {
            if (Renderer* renderer = Renderer::Now()) {
                Draw(*renderer);
                renderer->Show();
            }
        },
        Rank::Engine);
}

std::vector<Camera*> Cameras::InOrder() const {
    std::vector<Camera*> ordered;
    // Inserting at the upper bound puts a camera behind those of equal depth, so ties keep their
    // order in `active`: depths 0, 1, 0 become first, third, second.
    for (Camera* camera : active)
        ordered.insert(std::upper_bound(ordered.begin(), ordered.end(), camera,
                                        [](const Camera* a, const Camera* b) { return a->depth < b->depth; }),
                       camera);
    return ordered;
}

void Cameras::Draw(Renderer& renderer) {
    const std::vector<Camera*> ordered = InOrder();
    for (Camera* camera : ordered)
        camera->Draw();
    Painter painter(renderer);
    painter.Clear({0, 0, 0, 1});
    for (Camera* camera : ordered)
        if (!camera->target)
            camera->DrawOn(painter);
    onAllDrawn.Raise(painter);
}

Picture Cameras::Picture() {
    if (Renderer* renderer = Renderer::Now()) {
        Draw(*renderer);
        return renderer->Read();
    }
    const Screen& screen = Screen::Get();
    if (!forPictures || forPictures->Size() != PixelSize{screen.width, screen.height})
        forPictures = std::make_unique<Renderer>(screen.width, screen.height);
    // The renderer in memory is current only while this picture is drawn. The second Use takes it
    // back, so that later calls of the same screen size can reuse it.
    Renderer::Use(std::move(forPictures));
    Draw(*Renderer::Now());
    engine::Picture picture = Renderer::Now()->Read();
    forPictures = Renderer::Use(nullptr);
    return picture;
}

}  // namespace engine
