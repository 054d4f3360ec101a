#pragma once

#include <memory>

#include "engine/picture/Renderer.h"

struct SDL_Window;

namespace tests {

// A window that no screen shows, with the graphics driver of this machine. None where there is no such driver.
class HiddenWindow {
public:
    HiddenWindow(int width, int height);
    HiddenWindow(const HiddenWindow&) = delete;
    HiddenWindow& operator=(const HiddenWindow&) = delete;
    ~HiddenWindow();

    std::unique_ptr<engine::Renderer> renderer;  // draws into it

private:
    SDL_Window* window = nullptr;
};

}  // namespace tests
