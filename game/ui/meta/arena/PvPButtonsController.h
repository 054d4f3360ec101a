#pragma once

#include <functional>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
struct Sprite;
}

namespace game {

// Updates the PvPButtons below it, which are locked while the game isn't connected. The container around them is
// hidden unless the services know the player and a season is running.
class PvPButtonsController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    // True while a season is running and the player is in the lobby or in a room, or on the way between them.
    static bool InLobby();
    // Calls `update` after each event that can change the result of InLobby.
    static void OnChange(const engine::Component* owner, const std::function<void()>& update);

    void UpdateState();
    void SetContainerActive(bool active);

private:
    engine::Ref<engine::Object> container;
    engine::Asset<engine::Sprite> defaultSprite, disableSprite;
};

}  // namespace game
