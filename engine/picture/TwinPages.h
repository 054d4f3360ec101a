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

// Pictures that are shown in grey or white: each is copied alone, onto pages that all of them share. The other pictures
// of its own page stay where they are.
class TwinPages {
public:
    struct Place {
        std::shared_ptr<const Texture> page;  // none: its pixels are on their way
        Vec2 scale, shift;                    // from the places on its own page to those here
    };

    explicit TwinPages(Renderer& renderer);

    // `part`: the picture, in pixels of its page.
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
        std::weak_ptr<const Texture> texture;  // another one may come to lie where it was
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
    std::vector<Source> sources;  // for a moment: several pictures of a page often come together
    const Subscription rest;
    unsigned drawn = 0;  // of the renderer's pictures, the last that needed one of them
};

}  // namespace engine
