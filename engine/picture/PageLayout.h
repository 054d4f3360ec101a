#pragma once

#include <memory>
#include <vector>

#include "engine/picture/Picture.h"

namespace engine {

// Finds places for pictures on pages.
class PageLayout {
public:
    static constexpr int side = 2048;  // largest width and height of a page; a picture that is larger gets its own page

    struct Place {
        int page = 0, x = 0, y = 0;
    };

    explicit PageLayout(int highest = side);  // the greatest height of a page
    ~PageLayout();

    std::vector<Place> Add(const std::vector<PixelSize>& sizes);  // puts all on one page if any has room for them
    std::vector<PixelSize> Pages() const;

private:
    struct Page;

    const int highest;
    std::vector<std::unique_ptr<Page>> pages;
};

}  // namespace engine
