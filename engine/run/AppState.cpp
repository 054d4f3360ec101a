#include "engine/run/AppState.h"

#include <utility>

#include "engine/base/Singles.h"

namespace engine {

AppState& AppState::Get() { return Singles::Now().Of<AppState>(); }

void AppState::Quit(int code) {
    if (!wanted)
        wanted = Ending{.code = code};
}

void AppState::Restart() { wanted = Ending{.restart = true}; }

std::optional<AppState::Ending> AppState::TakeEnding() {
    const std::optional<Ending> ending = std::exchange(wanted, {});
    // Whoever restarts has saved, and no last save may write over that.
    if (ending && !ending->restart)
        onQuit.Raise();
    return ending;
}

}  // namespace engine
