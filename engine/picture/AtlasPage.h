#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/picture/Picture.h"

namespace engine {

// An AtlasPage can be used on any thread.
struct AtlasPage {
    // The pixels at each picture's edge are repeated this many times, so that neighbours don't show through, even on
    // copies of half the size.
    static constexpr int edge = 2;

    struct Item {
        std::filesystem::path file;
        std::string bytes;  // the file's content when the picture's size was read from it
        PixelSize size;
        int x = 0, y = 0;
    };

    PixelSize size;
    std::vector<Item> items;
    std::filesystem::path cache;  // a folder for finished pages

    Picture Load() const;
};

}  // namespace engine
