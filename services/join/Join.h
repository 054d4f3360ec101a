#pragma once

#include <string>

namespace engine {
class App;
}

namespace services {
class LocalServices;

// Joins a run of the game to the outside: from its next frame on web requests are sent and answered.
void Join(engine::App& app, LocalServices& services);  // they work in this process

// The services program at HOST:PORT, here or on another computer. Throws when it does not know this game; one that is
// silent may answer later.
void Join(engine::App& app, const std::string& address, const std::string& invitation);

void Join(engine::App& app);  // no services but those that the game's data names

}  // namespace services
