#pragma once

#include <optional>

#include "engine/base/Event.h"

namespace engine {

class AppState {
public:
    static AppState& Get();

    Event<bool> onPause;  // true: the game goes to the background; false: it comes back
    // Raises onPause. If the game goes to the background, it also saves the preferences, because a phone may end it
    // there.
    void SetPaused(bool on);

    Event<bool> onFocus;
    Event<> onQuit;

    void Quit(int code = 0);  // ends the game at the end of the frame
    void Restart();           // ends the game at the end of the frame and starts it again in the same process

    struct Ending {
        bool restart = false;
        int code = 0;
    };
    std::optional<Ending> TakeEnding();

private:
    std::optional<Ending> wanted;
};

}  // namespace engine
