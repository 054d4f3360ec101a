#include "engine/picture/Renderer.h"

#include <SDL.h>
#include <atomic>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"

namespace engine {

namespace {

struct Present {
    std::unique_ptr<Renderer> renderer;
};

unsigned NextSerial() {
    static std::atomic<unsigned> last = 0;
    return ++last;
}

}  // namespace

Renderer::Renderer(SDL_Window& window) : serial(NextSerial()) {
    SDL_Renderer* made = SDL_CreateRenderer(&window, -1, SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE);
    if (!made)
        made = SDL_CreateRenderer(&window, -1, 0);
    if (!made)
        throw Error(std::string("No pictures can be drawn in the window: ") + SDL_GetError());
    onChip = {made, SDL_DestroyRenderer};
}

Renderer::Renderer(int width, int height) : inMemory(width, height, 0xFF000000), serial(NextSerial()) {}

Renderer::~Renderer() = default;

Renderer* Renderer::Now() {
    const Present* present = Singles::HasNow() ? Singles::Now().Find<Present>() : nullptr;
    return present ? present->renderer.get() : nullptr;
}

std::unique_ptr<Renderer> Renderer::Use(std::unique_ptr<Renderer> renderer) {
    std::swap(Singles::Now().Of<Present>().renderer, renderer);
    return renderer;
}

PixelSize Renderer::Size() const {
    PixelSize size{inMemory.width, inMemory.height};
    if (onChip)
        SDL_GetRendererOutputSize(onChip.get(), &size.width, &size.height);
    return size;
}

Picture Renderer::Read() const {
    if (!onChip)
        return inMemory;
    const PixelSize size = Size();
    Picture picture(size.width, size.height);
    if (picture.IsEmpty() ||
        SDL_RenderReadPixels(onChip.get(), nullptr, SDL_PIXELFORMAT_ARGB8888, picture.pixels.data(), size.width * 4))
        return {};
    return picture;
}

void Renderer::Show() {
    if (onChip)
        SDL_RenderPresent(onChip.get());
}

void Renderer::ForgetCopies() { serial = NextSerial(); }

std::string Renderer::Name() const {
    SDL_RendererInfo info;
    return onChip && SDL_GetRendererInfo(onChip.get(), &info) == 0 ? info.name : "memory";
}

}  // namespace engine
