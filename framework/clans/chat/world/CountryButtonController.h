#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
}

namespace framework {

// Put it beside the Toggle that switches the world chat between the player's own country and the whole world.
class CountryButtonController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Image> countryImage;
    std::string enabledKey, disabledKey;  // text keys of the hints
};

}  // namespace framework
