#pragma once

#include "engine/objects/Component.h"

namespace engine {
struct PointerEvent;
}
namespace framework {
class Window;
}

namespace game {

// Plays a sound when the player presses a button, tab or switch, and when a window opens or closes. A ButtonClickSound
// or ShownSound replaces it.
class InterfaceSounds : public engine::Component {
public:
    void OnStart() override;

private:
    static void Click(const engine::PointerEvent& event);
    static void Open(const framework::Window& window);
    static void Close(const framework::Window& window);
};

}  // namespace game
