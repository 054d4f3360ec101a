#pragma once

#include <string>
#include <utility>

#include "framework/uikit/Window.h"
#include "game/common/Singleton.h"

namespace game {

// Duels between friends: the list of open duels, a room for two players, and at most one alert over them.
class PvPLobby : public Singleton<PvPLobby> {
public:
    enum class Screen { None, Lobby, Room };

    void OpenScreen(Screen screen);  // leaving a room's screen also leaves the room
    Screen CurrentScreen() const { return window && window->IsOpen() ? currentScreen : Screen::None; }

    template <class T>
    T& ShowAlert(const std::string& name) {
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
