/*
 * Declares a component that shows one small icon. It needs an Image beside it on the same object.
 */
#pragma once

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
struct Sprite;
}

namespace framework {

class DetailIconController : public engine::Component {
public:
    void SetIconSprite(engine::Asset<engine::Sprite> sprite);
};

}  // namespace framework
