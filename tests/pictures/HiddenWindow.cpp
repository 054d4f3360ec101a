#include "tests/pictures/HiddenWindow.h"

#include <SDL.h>
#include <cstdlib>

#if defined(__has_feature)
#if __has_feature(address_sanitizer)
#include <sanitizer/lsan_interface.h>

// Graphics drivers keep some memory until the process ends, and by then cannot be named as its owner.
#define IGNORE_LEAKS_OF_DRIVERS const __lsan::ScopedDisabler ignored
#endif
#endif
#ifndef IGNORE_LEAKS_OF_DRIVERS
#define IGNORE_LEAKS_OF_DRIVERS
#endif

namespace tests {

HiddenWindow::HiddenWindow(int width, int height) {
    IGNORE_LEAKS_OF_DRIVERS;
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        return;
    window = SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_OPENGL);
    if (window)
        renderer = std::make_unique<engine::Renderer>(*window);
}

HiddenWindow::~HiddenWindow() {
    renderer.reset();
    if (window)
        SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

}  // namespace tests
