#pragma once

#include <memory>
#include <string>

#include "engine/objects/Component.h"

namespace framework {
class AddressableSprite;

// Loads the picture for the Image on the same object, while the game continues.
class AddressableSpriteView : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnEnable() override;

    bool presetImageTransparency = false;  // true: the image is invisible until the picture is loaded
    std::string address;                   // the first picture; empty: none

    void SetSprite(std::shared_ptr<const AddressableSprite> next);
    void Clear() { SetSprite(nullptr); }

private:
    engine::Task<> Load();

    std::shared_ptr<const AddressableSprite> sprite;
};

}  // namespace framework
