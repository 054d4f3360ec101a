/*
 * Opens an offscreen SDL window with a renderer for tests that draw, and closes both again.
 */
#include "tests/pictures/HiddenWindow.h"

#include <SDL.h>
#include <cstdlib>

#include "engine/picture/Renderer.h"

#if defined(__has_feature)
#if __has_feature(address_sanitizer)
#include <sanitizer/lsan_interface.h>
#define SANITIZED
#endif
#endif

namespace tests {

HiddenWindow::HiddenWindow(int width, int height) {
#ifdef SANITIZED
    __lsan_disable();  // graphics drivers keep some memory until the process ends
#endif
    // The 0 keeps a driver that is already set in the environment.
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    // On failure the renderer stays null, which callers have to check.
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        return;
    window = SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_OPENGL);
    if (window)
        renderer = std::make_unique<engine::Renderer>(*window);
}

HiddenWindow::~HiddenWindow() {
    // The renderer was built on the window, so it has to go first.
    renderer.reset();
    if (window)
        SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
#ifdef SANITIZED
    __lsan_enable();
#endif
}

}  // namespace tests
