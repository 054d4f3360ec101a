#pragma once

#include <optional>

#include "engine/base/Event.h"

namespace engine {

// Whether the game is in front, in the background or about to end.
// Who connected first hears first.
class AppState {
public:
    static AppState& Get();

    Event<bool> onPause;      // true: to the background; false: back
    void SetPaused(bool on);  // raises it; afterwards the preferences are safe, for a phone may end what it paused

    Event<bool> onFocus;
    Event<> onQuit;

    void Quit(int code = 0);  // at the end of the frame
    void Restart();           // the same; the program begins anew with the same arguments

    struct Ending {
        bool restart = false;
        int code = 0;
    };
    std::optional<Ending> TakeEnding();  // asked at the end of each frame by whoever runs the frames

private:
    std::optional<Ending> wanted;
};

}  // namespace engine
