/*
 * Switches between the lobby's window and the room's, and closes the old one before it opens the
 * new one. The alert goes first, then the room, then the window. A request for the current screen
 * does nothing.
 */
#include "game/ui/meta/arena/PvPLobby.h"

#include "game/battle/net/PhotonManager.h"

namespace game {

using framework::Window;

void PvPLobby::OpenScreen(Screen screen) {
    const Screen before = CurrentScreen();
    if (screen == before)
        return;
    HideAlert();
    if (before == Screen::Room)
        PhotonManager::Get().LeaveRoom();
    if (before != Screen::None)
        window->Close();
    currentScreen = screen;
    if (screen != Screen::None)
        window = Window::Open(screen == Screen::Lobby ? "menu/Lobby" : "menu/Room").Get<Window>();
}

void PvPLobby::HideAlert() {
    // Emptied before Close, so a nested call would find no alert to close again.
    if (const engine::Ref<Window> shown = std::exchange(alert, {}); shown && shown->IsOpen())
        shown->Close();
}

}  // namespace game
