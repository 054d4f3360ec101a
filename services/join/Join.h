#pragma once

#include <string>

namespace engine {
class App;
}

namespace services {
class LocalServices;

// Joins a run of the game to the outside: from its next frame on web requests are sent and answered.
void Join(engine::App& app, LocalServices& services);           // they work in this process
void Join(engine::App& app, const std::string& services = {});  // HOST:PORT of the services program

}  // namespace services
