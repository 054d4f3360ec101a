#pragma once

#include "engine/objects/Component.h"

namespace engine {
class Button;
}

namespace game {

// Asks new players whether they know this kind of game. If so, they can skip the tutorial. The step
// QuestionSkipTutorStep opens it.
class TutorialQuestion : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    engine::Ref<engine::Button> skip, learn;
};

}  // namespace game
