#pragma once

#include "engine/objects/Component.h"

namespace framework {
class SpritePack;

// Shows one of the two pictures of a SpritePack in the Image on the same object.
class SpritePackView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    bool bigImage = false;

    void SetSpritePack(const SpritePack* pack);  // null: no picture
};

}  // namespace framework
