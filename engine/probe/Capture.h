#pragma once

#include <memory>

namespace engine {

class Camera;
class Texture;

// One drawing of what a camera shows, in the screen's size. Without a renderer a single clear pixel.
std::shared_ptr<Texture> Capture(Camera& camera);

}  // namespace engine
