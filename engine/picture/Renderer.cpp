#include "engine/picture/Renderer.h"

#include <SDL.h>
#include <atomic>
#include <utility>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/picture/Batch.h"
#include "engine/picture/DrawCall.h"
#include "engine/picture/TwinPages.h"

namespace engine {

namespace {

struct Present {
    std::unique_ptr<Renderer> renderer;
    bool isPictureWanted = false;
};

unsigned NextSerial() {
    static std::atomic<unsigned> last = 0;
    return ++last;
}

}  // namespace

Renderer::Renderer(SDL_Window& window) : serial(NextSerial()), twins(std::make_unique<TwinPages>(*this)) {
    SDL_Renderer* made = SDL_CreateRenderer(&window, -1, SDL_RENDERER_PRESENTVSYNC | SDL_RENDERER_TARGETTEXTURE);
    if (!made)
        made = SDL_CreateRenderer(&window, -1, 0);
    if (!made)
        throw Error(std::string("No pictures can be drawn in the window: ") + SDL_GetError());
    SDL_RendererInfo info;
    if (SDL_GetRendererInfo(made, &info) == 0 && (info.flags & SDL_RENDERER_SOFTWARE)) {
        SDL_DestroyRenderer(made);  // SDL's software renderer crashes on large pictures
        this->window = &window;
    } else {
        onChip = {made, SDL_DestroyRenderer};
    }
}

Renderer::Renderer(int width, int height)
    : inMemory(width, height, 0xFF000000), serial(NextSerial()), twins(std::make_unique<TwinPages>(*this)) {}

Renderer::~Renderer() = default;

Renderer* Renderer::Now() {
    const Present* present = Singles::HasNow() ? Singles::Now().Find<Present>() : nullptr;
    return present ? present->renderer.get() : nullptr;
}

void Renderer::WantPicture() { Singles::Now().Of<Present>().isPictureWanted = true; }

bool Renderer::IsWatched() {
    const Present* present = Singles::HasNow() ? Singles::Now().Find<Present>() : nullptr;
    return present && (present->renderer || present->isPictureWanted);
}

std::unique_ptr<Renderer> Renderer::Use(std::unique_ptr<Renderer> renderer) {
    std::swap(Singles::Now().Of<Present>().renderer, renderer);
    return renderer;
}

PixelSize Renderer::Size() const {
    PixelSize size{inMemory.width, inMemory.height};
    // Asks the window, because SDL_GetRendererOutputSize returns the size of the last target, maybe a small texture.
    if (SDL_Window* shows = onChip ? SDL_RenderGetWindow(onChip.get()) : window)
        SDL_GetWindowSizeInPixels(shows, &size.width, &size.height);
    return size;
}

Picture& Renderer::Pixels() {
    if (const PixelSize size = Size(); size.width != inMemory.width || size.height != inMemory.height)
        inMemory = Picture(size.width, size.height, 0xFF000000);
    return inMemory;
}

void Renderer::Perform() {
    if (held)
        held->Perform(*this);
}

Picture Renderer::Read() {
    Perform();
    if (!onChip)
        return inMemory;
    SDL_SetRenderTarget(onChip.get(), nullptr);
    const PixelSize size = Size();
    Picture picture(size.width, size.height);
    if (picture.IsEmpty() ||
        SDL_RenderReadPixels(onChip.get(), nullptr, SDL_PIXELFORMAT_ARGB8888, picture.pixels.data(), size.width * 4))
        return {};
    return picture;
}

void Renderer::Show() {
    constexpr unsigned restEvery = 60;  // frames
    wasMissing = std::exchange(isMissing, false);
    if (++shown % restEvery == 0)
        onRest.Raise();
    const bool isNew = !held || held->Finish(*this);
    if (mayRest != (held != nullptr))
        held = mayRest ? std::make_unique<HeldFrame>() : nullptr;
    if (!isNew)
        return;
    if (onChip) {
        SDL_SetRenderTarget(onChip.get(), nullptr);
        SDL_RenderPresent(onChip.get());
    }
    SDL_Surface* screen = window ? SDL_GetWindowSurface(window) : nullptr;
    if (!screen)
        return;
    SDL_Surface* frame = SDL_CreateRGBSurfaceWithFormatFrom(inMemory.pixels.data(), inMemory.width, inMemory.height, 32,
                                                            inMemory.width * 4, SDL_PIXELFORMAT_ARGB8888);
    SDL_SetSurfaceBlendMode(frame, SDL_BLENDMODE_NONE);
    SDL_BlitSurface(frame, nullptr, screen, nullptr);
    SDL_FreeSurface(frame);
    SDL_UpdateWindowSurface(window);
}

void Renderer::Forget() {
    if (held)
        held->Forget();
}

void Renderer::ForgetCopies() {
    serial = NextSerial();
    Forget();
}

std::string Renderer::Name() const {
    SDL_RendererInfo info;
    return onChip && SDL_GetRendererInfo(onChip.get(), &info) == 0 ? info.name : "memory";
}

}  // namespace engine
