#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
}

namespace game {

// Asks a new player whether he knows such games: then he can go to his castle at once.
class TutorialQuestion : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Button> skip, learn;
};

}  // namespace game
