#pragma once

#include <cstdint>

#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {

// The badge with the number of clan messages that the player has not read.
class NotificationClanContainer : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnUpdate() override;

private:
    void Redraw() const;

    engine::Ref<engine::Text> text;
    engine::Ref<engine::Object> container;
    std::int64_t lastTime = 0;  // of the last question to the clans
};

}  // namespace game
