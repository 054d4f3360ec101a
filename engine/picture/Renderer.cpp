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

std::shared_ptr<SDL_Renderer> Owned(SDL_Renderer* renderer, const char* what) {
    if (!renderer)
        throw Error(std::string("no pictures can be drawn ") + what + ": " + SDL_GetError());
    return {renderer, SDL_DestroyRenderer};
}

}  // namespace

Renderer::Renderer(SDL_Window& window) : surface(nullptr, SDL_FreeSurface), serial(NextSerial()) {
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_Renderer* made = SDL_CreateRenderer(&window, -1, SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE);
    if (!made)
        made = SDL_CreateRenderer(&window, -1, 0);
    handle = Owned(made, "in the window");
}

Renderer::Renderer(int width, int height)
    : surface(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888), SDL_FreeSurface),
      serial(NextSerial()) {
    handle = Owned(surface ? SDL_CreateSoftwareRenderer(surface.get()) : nullptr, "in memory");
    SDL_SetRenderDrawColor(handle.get(), 0, 0, 0, 255);
    SDL_RenderClear(handle.get());
}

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
    PixelSize size;
    SDL_GetRendererOutputSize(handle.get(), &size.width, &size.height);
    return size;
}

Picture Renderer::Read() const {
    const PixelSize size = Size();
    Picture picture(size.width, size.height);
    if (picture.IsEmpty() ||
        SDL_RenderReadPixels(handle.get(), nullptr, SDL_PIXELFORMAT_ARGB8888, picture.pixels.data(), size.width * 4))
        return {};
    return picture;
}

void Renderer::Show() { SDL_RenderPresent(handle.get()); }

void Renderer::ForgetCopies() { serial = NextSerial(); }

std::string Renderer::Name() const {
    SDL_RendererInfo info;
    return SDL_GetRendererInfo(handle.get(), &info) == 0 ? info.name : "none";
}

}  // namespace engine
