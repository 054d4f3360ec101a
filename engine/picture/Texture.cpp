#include "engine/picture/Texture.h"

#include <SDL.h>
#include <algorithm>
#include <chrono>
#include <cmath>
#include <future>

#include "engine/picture/Painter.h"
#include "engine/picture/Renderer.h"

namespace engine {

// The pixels on one renderer.
struct Texture::Copy {
    unsigned serial;
    Twin twin;
    int halvings;
    std::weak_ptr<SDL_Renderer> renderer;  // its end takes all textures with it
    SDL_Texture* texture = nullptr;
    SDL_Rect changed{0, 0, 0, 0};  // written since it was last drawn
    std::future<Picture> coming;

    ~Copy() { Drop(); }
    void Drop() {
        if (texture && renderer.lock())
            SDL_DestroyTexture(texture);
        texture = nullptr;
    }
    void Make(SDL_Renderer* on, const Picture& pixels) {
        texture = SDL_CreateTexture(on, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, std::max(pixels.width, 1),
                                    std::max(pixels.height, 1));
        if (!texture)
            return;
        SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
        if (!pixels.IsEmpty())
            SDL_UpdateTexture(texture, nullptr, pixels.pixels.data(), pixels.width * 4);
    }
};

namespace {

Picture Changed(Picture picture, Texture::Twin twin, int halvings) {
    for (; halvings > 0; --halvings)
        picture = picture.Halved();
    switch (twin) {
        case Texture::Twin::None:
            break;
        case Texture::Twin::Grey:
            return picture.Grey();
        case Texture::Twin::White:
            return picture.White();
        case Texture::Twin::Premultiplied:
            return picture.Premultiplied();
        case Texture::Twin::Straight:
            return picture.Unmultiplied();
    }
    return picture;
}

SDL_Texture* ClearTarget(SDL_Renderer* renderer, int width, int height) {
    SDL_Texture* texture =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, width, height);
    if (!texture)
        return nullptr;
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    const std::vector<std::uint32_t> clear(static_cast<std::size_t>(width) * height);
    SDL_UpdateTexture(texture, nullptr, clear.data(), width * 4);
    return texture;
}

}  // namespace

Texture::Texture(Kind kind, int width, int height)
    : kind(kind), width(std::clamp(width, 0, Picture::largest)), height(std::clamp(height, 0, Picture::largest)) {}

Texture::~Texture() = default;

std::shared_ptr<Texture> Texture::From(Picture picture) {
    std::shared_ptr<Texture> texture(new Texture(Kind::Plain, picture.width, picture.height));
    texture->picture = std::move(picture);
    return texture;
}

std::shared_ptr<Texture> Texture::FromFile(std::string bytes) {
    PixelSize size = Picture::SizeOf(std::as_bytes(std::span(bytes))).value_or(PixelSize{});
    if (size.width > Picture::largest || size.height > Picture::largest)
        size = {};
    std::shared_ptr<Texture> texture(new Texture(Kind::Later, size.width, size.height));
    texture->load = [bytes = std::move(bytes)] { return Picture::Load(bytes); };
    return texture;
}

std::shared_ptr<Texture> Texture::Target(int width, int height) {
    return std::shared_ptr<Texture>(new Texture(Kind::Target, width, height));
}

std::shared_ptr<Texture> Texture::Later(int width, int height, std::function<Picture()> load) {
    std::shared_ptr<Texture> texture(new Texture(Kind::Later, width, height));
    texture->load = std::move(load);
    texture->hasWhiteCorner = true;
    return texture;
}

std::shared_ptr<Texture> Texture::Shapes(int width, int height) {
    std::shared_ptr<Texture> texture(new Texture(Kind::Shapes, width, height));
    texture->picture = Picture(width, height, 0x00FFFFFF);
    PaintWhiteCorner(texture->picture);
    texture->hasWhiteCorner = true;
    return texture;
}

void Texture::PaintWhiteCorner(Picture& page) { page.Put(Picture(whiteCorner, whiteCorner, 0xFFFFFFFF), 0, 0); }

int Texture::MostHalvings() const {
    // A smaller copy must still hold a pixel that is white all over.
    return kind == Kind::Later ? 2 : kind == Kind::Plain && width > 1 && height > 1 ? 3 : 0;
}

Texture::Copy& Texture::CopyFor(Renderer& renderer, Twin twin, int halvings) const {
    for (const auto& copy : copies)
        if (copy->serial == renderer.Serial() && copy->twin == twin && copy->halvings == halvings)
            return *copy;
    // Copies of a renderer that is gone, or of the time before a device reset.
    std::erase_if(copies, [&](const auto& copy) {
        const std::shared_ptr<SDL_Renderer> on = copy->renderer.lock();
        return !on || (on == renderer.Handle() && copy->serial != renderer.Serial());
    });
    copies.push_back(std::unique_ptr<Copy>(new Copy{renderer.Serial(), twin, halvings, renderer.Handle()}));
    return *copies.back();
}

SDL_Texture* Texture::On(Renderer& renderer, Twin twin, int halvings) const {
    if (width <= 0 || height <= 0)
        return nullptr;
    SDL_Renderer* on = renderer.Handle().get();
    Copy& copy = CopyFor(renderer, twin, halvings);
    if (copy.texture) {
        if (copy.changed.w > 0) {
            const Picture part =
                Changed(picture.Part(copy.changed.x, copy.changed.y, copy.changed.w, copy.changed.h), twin, 0);
            SDL_UpdateTexture(copy.texture, &copy.changed, part.pixels.data(), part.width * 4);
            copy.changed = {0, 0, 0, 0};
        }
        return copy.texture;
    }
    if (kind == Kind::Target) {
        if (twin == Twin::Straight)
            copy.Make(on, TargetPixels(renderer).Unmultiplied());
        else
            copy.texture = ClearTarget(on, width, height);
    } else if (kind != Kind::Later) {
        copy.Make(on, Changed(picture, twin, halvings));
    } else if (renderer.IsSoftware()) {
        copy.Make(on, Changed(load(), twin, halvings));
    } else if (!copy.coming.valid()) {
        copy.coming =
            std::async(std::launch::async, [load = load, twin, halvings] { return Changed(load(), twin, halvings); });
    } else if (copy.coming.wait_for(std::chrono::seconds(0)) == std::future_status::ready) {
        copy.Make(on, copy.coming.get());
    }
    return copy.texture;
}

Picture Texture::Read(Box part) const {
    const int x = static_cast<int>(std::lround(part.min.x)), y = static_cast<int>(std::lround(part.min.y));
    const int partWidth = static_cast<int>(std::lround(part.size.x)),
              partHeight = static_cast<int>(std::lround(part.size.y));
    const int top = height - y - partHeight;
    if (kind != Kind::Target)
        return (load ? load() : picture).Part(x, top, partWidth, partHeight);
    Renderer* renderer = Renderer::Now();
    return renderer ? TargetPixels(*renderer).Part(x, top, partWidth, partHeight).Unmultiplied()
                    : Picture(partWidth, partHeight);
}

Picture Texture::TargetPixels(Renderer& renderer) const {
    Picture pixels(width, height);
    SDL_Texture* texture = On(renderer);
    if (!texture)
        return pixels;
    SDL_Renderer* on = renderer.Handle().get();
    SDL_Texture* before = SDL_GetRenderTarget(on);
    SDL_SetRenderTarget(on, texture);
    SDL_RenderReadPixels(on, nullptr, SDL_PIXELFORMAT_ARGB8888, pixels.pixels.data(), width * 4);
    SDL_SetRenderTarget(on, before);
    return pixels;
}

void Texture::DrawnInto() {
    std::erase_if(copies, [](const auto& copy) { return copy->twin == Twin::Straight; });
}

void Texture::Write(int x, int y, const Picture& part) {
    if (kind != Kind::Plain && kind != Kind::Shapes)
        return;
    picture.Put(part, x, y);
    SDL_Rect whole{0, 0, width, height}, written{x, y, part.width, part.height};
    if (!SDL_IntersectRect(&whole, &written, &written))
        return;
    std::erase_if(copies, [](const auto& copy) { return copy->halvings > 0; });
    for (const auto& copy : copies)
        if (copy->changed.w > 0)
            SDL_UnionRect(&copy->changed, &written, &copy->changed);
        else
            copy->changed = written;
}

}  // namespace engine
