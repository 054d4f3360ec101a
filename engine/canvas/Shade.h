#pragma once

#include <memory>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

class Camera;
class Painter;
class Texture;

// On a camera's object: dims all that the camera shows but what a second camera marks.
class Shade : public Component {
public:
    void Describe(Archive& archive) override;

    Ref<engine::Camera> mask;  // what it draws stays bright, in the shape of its sprites
    Color outside{0.35f, 0.35f, 0.35f, 1};
    float amount = 1;  // 0: nothing is dimmed

    void Draw(Painter& painter, Camera& camera) const;

private:
    mutable std::shared_ptr<Texture> own;  // what the picture is multiplied by, for a mask without a target
};

}  // namespace engine
