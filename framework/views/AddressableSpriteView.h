#pragma once

#include <memory>
#include <string>

#include "engine/objects/Component.h"

namespace framework {
class AddressableSprite;

// Beside an Image: a picture that is loaded when it is needed, and let go when it is not.
class AddressableSpriteView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnEnable() override;

    bool presetImageTransparency = false;  // nothing is seen until it has come
    std::string address;                   // shown at first; empty: nobody's yet

    void SetSprite(std::shared_ptr<const AddressableSprite> next);  // none, or a missing one: the image stays empty
    void Clear() { SetSprite(nullptr); }

private:
    engine::Task<> Load();

    std::shared_ptr<const AddressableSprite> sprite;
};

}  // namespace framework
