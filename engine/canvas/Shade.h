#pragma once

#include <memory>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {

class Camera;
class Painter;
class Texture;

// Darkens everything that its object's camera shows, except where the camera `mask` draws something.
class Shade : public Component {
public:
    void Describe(Archive& archive) override;

    Ref<engine::Camera> mask;
    Color outside{0.35f, 0.35f, 0.35f, 1};
    float amount = 1;

    void Draw(Painter& painter, Camera& camera) const;

private:
    // The texture with which the picture is multiplied; used if `mask` has no target.
    mutable std::shared_ptr<Texture> own;
};

}  // namespace engine
