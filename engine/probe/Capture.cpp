#include "engine/probe/Capture.h"

#include <utility>

#include "engine/map/Camera.h"
#include "engine/picture/Renderer.h"
#include "engine/picture/Texture.h"
#include "engine/screen/Screen.h"

namespace engine {

std::shared_ptr<Texture> Capture(Camera& camera) {
    if (!Renderer::Now())
        return Texture::Target(1, 1);
    const Screen& screen = Screen::Get();
    std::shared_ptr<Texture> picture = Texture::Target(screen.width, screen.height);
    const std::shared_ptr<Texture> before = std::exchange(camera.target, picture);
    camera.Draw();
    camera.target = before;
    return picture;
}

}  // namespace engine
