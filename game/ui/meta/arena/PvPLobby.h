#pragma once

#include <string>
#include <utility>

#include "framework/uikit/Window.h"
#include "game/common/Singleton.h"

namespace game {

// Duels between friends: a list of those who wait, a room for two, and one question at a time over them.
class PvPLobby : public Singleton<PvPLobby> {
public:
    enum class Screen { None, Lobby, Room };

    void OpenScreen(Screen screen);  // whoever leaves a room's screen leaves the room
    Screen CurrentScreen() const { return window && window->IsOpen() ? currentScreen : Screen::None; }

    template <class T>
    T& ShowAlert(const std::string& name) {  // in place of another one
        HideAlert();
        T& shown = framework::Window::Open<T>(name);
        alert = framework::Window::Of(shown);
        return shown;
    }
    void HideAlert();

private:
    Screen currentScreen = Screen::None;
    engine::Ref<framework::Window> window, alert;
};

}  // namespace game
