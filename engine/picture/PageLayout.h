#pragma once

#include <memory>
#include <vector>

#include "engine/picture/Picture.h"

namespace engine {

class PageLayout {
public:
    static constexpr int side = 2048;  // pixels; a larger picture gets a page of its own

    struct Place {
        int page = 0, x = 0, y = 0;
    };

    explicit PageLayout(int highest = side);
    ~PageLayout();

    std::vector<Place> Add(const std::vector<PixelSize>& sizes);  // puts all on one page if any has room for them
    std::vector<PixelSize> Pages() const;

private:
    struct Page;

    const int highest;
    std::vector<std::unique_ptr<Page>> pages;
};

}  // namespace engine
