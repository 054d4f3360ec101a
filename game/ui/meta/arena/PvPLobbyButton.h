#pragma once

#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/objects/Component.h"

namespace engine {
class Text;
}

namespace game {

// The menu's button for duels with friends, with the number of players who wait for one. Hidden unless the services
// know the player and a season is running.
class PvPLobbyButton : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

private:
    void UpdateState();

    engine::Ref<engine::Text> roomsCountText;
};

}  // namespace game
