#include "engine/picture/TwinPages.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <utility>

#include "engine/picture/AtlasPage.h"
#include "engine/picture/Renderer.h"

namespace engine {

namespace {
constexpr int highest = 512, mostPages = 4;
}

TwinPages::TwinPages(Renderer& renderer) : renderer(renderer), rest(renderer.onRest.Subscribe([this] { Rest(); })) {}

std::size_t TwinPages::Hash::operator()(const Key& key) const {
    std::size_t hash = std::hash<const void*>()(key.texture);
    for (const int part : {key.x, key.y, key.halvings, static_cast<int>(key.twin)})
        hash = hash * 1'000'003 + static_cast<std::size_t>(part);
    return hash;
}

TwinPages::Place TwinPages::Find(const std::shared_ptr<const Texture>& texture, const Box& part, Texture::Twin twin,
                                 int halvings) {
    drawn = renderer.FramesShown();
    const Key key{texture.get(), static_cast<int>(part.min.x), static_cast<int>(part.min.y), halvings, twin};
    if (const auto found = known.find(key); found != known.end() && !found->second.texture.expired())
        return found->second.place;
    const Picture* source = PixelsOf(texture);
    if (!source)
        return {};
    const Place place = Add(*source, part, key);
    known[key] = {texture, place};
    return place;
}

const Picture* TwinPages::PixelsOf(const std::shared_ptr<const Texture>& texture) {
    auto source = std::find_if(sources.begin(), sources.end(), [&](const Source& s) { return s.texture == texture; });
    if (source == sources.end()) {
        const auto when = renderer.IsInMemory() ? std::launch::deferred : std::launch::async;
        source = sources.insert(source, {texture, std::async(when, texture->Loader()).share()});
    }
    if (source->pixels.wait_for(std::chrono::seconds(0)) != std::future_status::timeout)
        return &source->pixels.get();
    renderer.NoteMissingPicture();
    return nullptr;
}

TwinPages::Place TwinPages::Add(const Picture& source, const Box& part, const Key& key) {
    constexpr int edge = AtlasPage::edge;
    const int around = edge << key.halvings;
    Picture picture = source.Part(key.x - around, key.y - around, static_cast<int>(part.size.x) + 2 * around,
                                  static_cast<int>(part.size.y) + 2 * around);
    for (int i = 0; i < key.halvings; ++i)
        picture = picture.Halved();
    picture = key.twin == Texture::Twin::Grey ? picture.Grey() : picture.White();

    if (!layout || pages.size() > mostPages)
        StartAnew();
    const PageLayout::Place at = layout->Add({{picture.width - 2 * edge, picture.height - 2 * edge}}).front();
    while (static_cast<int>(pages.size()) <= at.page) {
        const PixelSize size = layout->Pages()[pages.size()];
        pages.push_back(Texture::Shapes(size.width, std::max(size.height, highest)));
    }
    const std::shared_ptr<Texture>& page = pages[at.page];
    page->Write(at.x - edge, at.y - edge, picture);

    const auto size = [](const Texture& of) {
        return Vec2{static_cast<float>(of.Width()), static_cast<float>(of.Height())};
    };
    const float smaller = std::ldexp(1.0f, -key.halvings);
    const Vec2 start{static_cast<float>(at.x), static_cast<float>(at.y)};
    const Vec2 own{static_cast<float>(key.x), static_cast<float>(key.y)};
    const Vec2 share{1 / size(*page).x, 1 / size(*page).y};
    return {page, size(*key.texture) * smaller * share, (start - own * smaller) * share};
}

void TwinPages::Rest() {
    std::erase_if(sources, [](const Source& source) {
        return source.pixels.wait_for(std::chrono::seconds(0)) != std::future_status::timeout;
    });
    if (renderer.FramesShown() - drawn > Renderer::longAgo && layout)
        StartAnew();
}

void TwinPages::StartAnew() {
    known.clear();
    pages.clear();
    layout = std::make_unique<PageLayout>(highest);
}

}  // namespace engine
