#pragma once

#include <cstdint>
#include <filesystem>
#include <string>

namespace engine {

struct AppOptions {
    std::string scene;       // the first one, built at the end of the first frame
    std::uint32_t seed = 0;  // 0: another game each time
    float step = 0;          // seconds a frame, on all clocks; 0: as time passes
    std::filesystem::path content = "content";
    std::filesystem::path data;  // none: the device's usual place
    bool window = true;
};

}  // namespace engine
