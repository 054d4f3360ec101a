#pragma once

#include <string>

namespace engine {
class App;
}

namespace services {
class LocalServices;

// Connects a run of the game to services in the same process. From its next frame on, requests are sent and answered.
void Join(engine::App& app, LocalServices& services);

// Connects a run to the services program at HOST:PORT, on this or another computer. Throws if the program refuses this
// game. If the program doesn't answer, the game starts anyway, because an answer may come later.
void Join(engine::App& app, const std::string& address, const std::string& invitation);

void Join(engine::App& app);  // uses only the services that the game's data names

}  // namespace services
