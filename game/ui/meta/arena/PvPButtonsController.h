#pragma once

#include <functional>

#include "engine/base/Archive.h"
#include "engine/objects/Component.h"

namespace engine {
struct Sprite;
}

namespace game {

// Keeps the buttons below it in step with the way to other players: hidden while there can be none, locked while it is
// sought.
class PvPButtonsController : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;

    static bool InLobby();  // or on the way from there to a battle
    static void OnChange(const engine::Component* owner, const std::function<void()>& update);  // of all this

    void UpdateState();
    void SetContainerActive(bool active);

private:
    engine::Ref<engine::Object> container;  // optional
    engine::Asset<engine::Sprite> defaultSprite, disableSprite;
};

}  // namespace game
