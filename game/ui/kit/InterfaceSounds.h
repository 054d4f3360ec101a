#pragma once

#include "engine/objects/Component.h"

namespace engine {
struct PointerEvent;
}
namespace framework {
class Window;
}

namespace game {

// Every button, tab and switch is heard, and every window that comes or goes. Who has a sound of his own
// (ButtonClickSound, ShownSound) is left to it.
class InterfaceSounds : public engine::Component {
public:
    void OnStart() override;

private:
    static void Click(const engine::PointerEvent& event);
    static void Open(const framework::Window& window);
    static void Close(const framework::Window& window);
};

}  // namespace game
