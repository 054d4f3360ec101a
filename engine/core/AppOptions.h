#pragma once

#include <cstdint>
#include <filesystem>
#include <string>

namespace engine {

struct AppOptions {
    std::string scene;
    std::uint32_t seed = 0;  // for the random numbers; 0: different ones in each run
    float step = 0;          // seconds per frame on all clocks; 0: real time
    std::filesystem::path content = "content";
    std::filesystem::path data;  // the folder for saves and settings; if empty, the run has no Files
    bool window = true;
};

}  // namespace engine
