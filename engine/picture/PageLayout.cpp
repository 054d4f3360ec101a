#include "engine/picture/PageLayout.h"

#define STB_RECT_PACK_IMPLEMENTATION
#define STBRP_STATIC
#include <algorithm>
#include <stb/stb_rect_pack.h>

#include "engine/picture/AtlasPage.h"
#include "engine/picture/Texture.h"

namespace engine {

namespace {

// Positions and sizes are even numbers, so that copies of half the size have their borders in the same places.
int Room(int pixels) { return (pixels + 2 * AtlasPage::edge + 1) / 2 * 2; }

}  // namespace

struct PageLayout::Page {
    explicit Page(int highest) : nodes(side) {
        stbrp_init_target(&packer, side, highest, nodes.data(), side);
        stbrp_rect corner{0, Texture::whiteCorner, Texture::whiteCorner, 0, 0, 0};
        stbrp_pack_rects(&packer, &corner, 1);
    }

    stbrp_context packer;
    std::vector<stbrp_node> nodes;
    PixelSize size{side, Texture::whiteCorner};
    bool isFull = false;
};

PageLayout::PageLayout(int highest) : highest(highest) {}
PageLayout::~PageLayout() = default;

std::vector<PageLayout::Place> PageLayout::Add(const std::vector<PixelSize>& sizes) {
    std::vector<Place> places(sizes.size(), Place{-1});
    std::vector<stbrp_rect> open;
    for (std::size_t i = 0; i < sizes.size(); ++i) {
        const int width = Room(sizes[i].width), height = Room(sizes[i].height);
        if (width <= side && height + Texture::whiteCorner <= highest) {
            open.push_back({static_cast<int>(i), width, height, 0, 0, 0});
            continue;
        }
        // The picture is too large to share a page. On its own page, it lies below the white corner.
        places[i] = {static_cast<int>(pages.size()), AtlasPage::edge, Texture::whiteCorner + AtlasPage::edge};
        pages.push_back(std::make_unique<Page>(highest));
        pages.back()->size = {width, height + Texture::whiteCorner};
        pages.back()->isFull = true;
    }
    for (std::size_t i = 0; !open.empty(); ++i) {
        const bool isNew = i == pages.size();
        if (isNew)
            pages.push_back(std::make_unique<Page>(highest));
        Page& page = *pages[i];
        if (page.isFull)
            continue;
        const stbrp_context packerBefore = page.packer;
        const std::vector<stbrp_node> nodesBefore = page.nodes;
        if (!stbrp_pack_rects(&page.packer, open.data(), static_cast<int>(open.size())) && !isNew) {
            // Copying the packer back is safe: its pointers refer to itself and to the nodes, which don't move.
            page.packer = packerBefore;
            std::copy(nodesBefore.begin(), nodesBefore.end(), page.nodes.begin());
            continue;
        }
        for (const stbrp_rect& rect : open)
            if (rect.was_packed) {
                places[rect.id] = {static_cast<int>(i), rect.x + AtlasPage::edge, rect.y + AtlasPage::edge};
                page.size.height = std::max(page.size.height, rect.y + rect.h);
            }
        std::erase_if(open, [](const stbrp_rect& rect) { return rect.was_packed; });
    }
    return places;
}

std::vector<PixelSize> PageLayout::Pages() const {
    std::vector<PixelSize> sizes;
    for (const auto& page : pages)
        sizes.push_back(page->size);
    return sizes;
}

}  // namespace engine
