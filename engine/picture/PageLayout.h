#pragma once

#include <memory>
#include <vector>

#include "engine/picture/Picture.h"

namespace engine {

class PageLayout {
public:
    static constexpr int side = 2048;  // pixels; a picture that doesn't fit gets a page of its own

    struct Place {
        int page = 0, x = 0, y = 0;
    };

    explicit PageLayout(int highest = side);
    ~PageLayout();

    std::vector<Place> Add(const std::vector<PixelSize>& sizes);  // puts all pictures on one page if they fit there
    std::vector<PixelSize> Pages() const;

private:
    struct Page;

    const int highest;
    std::vector<std::unique_ptr<Page>> pages;
};

}  // namespace engine
