#pragma once

#include "engine/objects/Component.h"

namespace framework {
class SpritePack;

// Beside an Image: one of the two pictures of a thing.
class SpritePackView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    bool bigImage = false;

    void SetSpritePack(const SpritePack* pack);  // none: no picture
};

}  // namespace framework
