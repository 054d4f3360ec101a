#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
struct Sprite;
}

namespace framework {

// Put it beside an Image. It shows one of the resources from which another one is made.
class DetailIconController : public engine::Component {
public:
    void SetIconSprite(engine::Asset<engine::Sprite> sprite);
};

}  // namespace framework
