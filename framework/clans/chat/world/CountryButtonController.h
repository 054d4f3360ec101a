#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Image;
}

namespace framework {

// Beside a Toggle with the player's flag: he hears only his own country, or the whole world.
class CountryButtonController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Image> countryImage;
    std::string enabledKey, disabledKey;  // what he is told when he has switched it
};

}  // namespace framework
