#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
struct Sprite;
}

namespace framework {

// Beside an Image: one of the things that a resource is made of.
class DetailIconController : public engine::Component {
public:
    void SetIconSprite(engine::Asset<engine::Sprite> sprite);  // none: there is no such thing, and nothing to see
};

}  // namespace framework
