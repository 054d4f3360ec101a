#pragma once

#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Button;
}

namespace framework {
class Rows;
}

namespace game {

// Warns before a fight that a won chest would find no place. The chests can be opened here, too.
class AlertToFight : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    engine::Event<bool> onConfirm;  // fight?

private:
    engine::Ref<framework::Rows> chests;
    engine::Ref<engine::Button> fight, cancel;
};

}  // namespace game
