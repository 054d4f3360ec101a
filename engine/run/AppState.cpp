#include "engine/run/AppState.h"

#include <utility>

#include "engine/base/Singles.h"
#include "engine/data/Log.h"
#include "engine/data/Preferences.h"

namespace engine {

AppState& AppState::Get() { return Singles::Now().Of<AppState>(); }

void AppState::SetPaused(bool on) {
    try {
        onPause.Raise(on);
    } catch (...) {
        ReportException("Pausing the game");
    }
    if (!on)
        return;
    try {
        Preferences::Get().Flush();
    } catch (...) {
        ReportException("Saving the preferences");
    }
}

void AppState::Quit(int code) {
    if (!wanted)
        wanted = Ending{.code = code};
}

void AppState::Restart() { wanted = Ending{.restart = true}; }

std::optional<AppState::Ending> AppState::TakeEnding() {
    const std::optional<Ending> ending = std::exchange(wanted, {});
    // onQuit makes a last save, which must not overwrite what was saved for a restart.
    if (ending && !ending->restart)
        try {
            onQuit.Raise();
        } catch (...) {
            ReportException("Quitting the game");
        }
    return ending;
}

}  // namespace engine
