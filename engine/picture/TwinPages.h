#pragma once

#include <cstddef>
#include <future>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Numbers.h"
#include "engine/picture/PageLayout.h"
#include "engine/picture/Texture.h"

namespace engine {

// Keeps grey and white versions of the pictures that need them, on pages of their own.
class TwinPages {
public:
    struct Place {
        std::shared_ptr<const Texture> page;  // null if its pixels aren't ready yet
        Vec2 scale, shift;                    // convert uv on the original page to uv on this one
    };

    explicit TwinPages(Renderer& renderer);

    // `part` is the picture's area in pixels of its page.
    Place Find(const std::shared_ptr<const Texture>& texture, const Box& part, Texture::Twin twin, int halvings);

private:
    struct Key {
        const Texture* texture;
        int x, y, halvings;
        Texture::Twin twin;
        bool operator==(const Key&) const = default;
    };
    struct Hash {
        std::size_t operator()(const Key& key) const;
    };
    struct Known {
        // Checked, because a new texture may have the same address as a deleted one.
        std::weak_ptr<const Texture> texture;
        Place place;
    };
    struct Source {
        std::shared_ptr<const Texture> texture;
        std::shared_future<Picture> pixels;
    };

    Place Add(const Picture& source, const Box& part, const Key& key);
    const Picture* PixelsOf(const std::shared_ptr<const Texture>& texture);
    void Rest();
    void StartAnew();

    Renderer& renderer;
    std::unordered_map<Key, Known, Hash> known;
    std::unique_ptr<PageLayout> layout;
    std::vector<std::shared_ptr<Texture>> pages;
    std::vector<Source> sources;  // kept for a moment, because several pictures of a page are often needed together
    const Subscription rest;
    unsigned drawn = 0;
};

}  // namespace engine
