#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {

// The menu's way to duels with friends, and how many wait there. It is seen once the arena knows the player.
class PvPLobbyButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void UpdateState();

    engine::Ref<engine::Text> roomsCountText;
};

}  // namespace game
