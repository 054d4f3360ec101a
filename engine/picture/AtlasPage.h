#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/picture/Picture.h"

namespace engine {

// What lies where on a page, and how its pixels come about. Works on any thread.
struct AtlasPage {
    // Each picture repeats its edge so many pixels wide: neighbours do not shine in, halved copies included.
    static constexpr int edge = 2;

    struct Item {
        std::filesystem::path file;
        std::string bytes;  // of the file, as it was when its size was found
        PixelSize size;
        int x = 0, y = 0;
    };

    PixelSize size;
    std::vector<Item> items;
    std::filesystem::path cache;  // a folder that keeps made pages, under a digest of what they show

    Picture Load() const;  // from the cache, else made and left there
};

}  // namespace engine
