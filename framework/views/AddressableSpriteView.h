#pragma once

#include <string>

#include "engine/objects/Component.h"

namespace framework {

// Beside an Image: a picture that is loaded when it is needed, and let go when it is not.
class AddressableSpriteView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    bool presetImageTransparency = false;  // nothing is seen until it has come
    std::string address;                   // shown at first; empty: nobody's yet

    engine::Task<> SetSprite(std::string address);  // one that does not exist leaves the image empty
    void Clear();
};

}  // namespace framework
