#pragma once

#include <memory>

#include "engine/picture/Renderer.h"

struct SDL_Window;

namespace tests {

// An invisible window with this machine's graphics driver. `renderer` is null if there is no driver.
class HiddenWindow {
public:
    HiddenWindow(int width, int height);
    HiddenWindow(const HiddenWindow&) = delete;
    HiddenWindow& operator=(const HiddenWindow&) = delete;
    ~HiddenWindow();

    std::unique_ptr<engine::Renderer> renderer;

private:
    SDL_Window* window = nullptr;
};

}  // namespace tests
