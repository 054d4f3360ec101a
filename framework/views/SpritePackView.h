/*
 * Shows a sprite pack as its big or small icon; the object needs an Image.
 */
#pragma once

#include "engine/objects/Component.h"

namespace framework {
class SpritePack;

class SpritePackView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;

    bool bigImage = false;

    void SetSpritePack(const SpritePack* pack);
};

}  // namespace framework
