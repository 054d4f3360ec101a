#pragma once

#include <functional>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
struct Sprite;
}

namespace game {

// Updates the PvPButtons below it: they are hidden while battles against players are impossible, and locked while the
// game is still connecting.
class PvPButtonsController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    static bool InLobby();  // True while the player is connected to the lobby, or on the way from there to a battle.
    // Calls `update` whenever the result of InLobby may have changed, or battles against players have become possible.
    static void OnChange(const engine::Component* owner, const std::function<void()>& update);

    void UpdateState();
    void SetContainerActive(bool active);

private:
    engine::Ref<engine::Object> container;  // optional
    engine::Asset<engine::Sprite> defaultSprite, disableSprite;
};

}  // namespace game
