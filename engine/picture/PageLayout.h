#pragma once

#include <memory>
#include <vector>

#include "engine/picture/Picture.h"

namespace engine {

// Finds room for pictures on pages.
class PageLayout {
public:
    static constexpr int side = 2048;  // pages grow to this, wider only for a picture that is

    struct Place {
        int page = 0, x = 0, y = 0;
    };

    explicit PageLayout(int highest = side);  // of a page
    ~PageLayout();

    std::vector<Place> Add(const std::vector<PixelSize>& sizes);  // all on one page, if there is one that holds them
    std::vector<PixelSize> Pages() const;

private:
    struct Page;

    const int highest;
    std::vector<std::unique_ptr<Page>> pages;
};

}  // namespace engine
