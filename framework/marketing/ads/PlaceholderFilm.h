#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
class Object;
}  // namespace engine

namespace framework {

// Takes the place of a rewarded ad on devices that have none. It says that it is a placeholder, and closes by itself
// after it has given the reward. If the player closes it earlier, he gets nothing.
class PlaceholderFilm : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Ref<engine::Object> film;
    engine::Ref<engine::Button> close;
};

}  // namespace framework
