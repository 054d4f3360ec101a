#pragma once

#include <memory>

namespace engine {

class Camera;
class Texture;

// Returns a picture of what the camera shows now, in the screen's size. Without a renderer, the result is a single
// transparent pixel.
std::shared_ptr<Texture> Capture(Camera& camera);

}  // namespace engine
