#pragma once

#include <memory>
#include <string>

#include "engine/picture/Picture.h"

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Window;

namespace engine {

// What pictures are drawn on: a window, or a surface in memory.
class Renderer {
public:
    explicit Renderer(SDL_Window& window);  // throws when the system has none
    Renderer(int width, int height);        // in memory, drawn by the processor; needs no window system
    ~Renderer();

    // The one of this run; none where nothing is drawn, and then no picture is decoded either.
    static Renderer* Now();
    static std::unique_ptr<Renderer> Use(std::unique_ptr<Renderer> renderer);  // gives the one before

    PixelSize Size() const;
    Picture Read() const;  // what was drawn since Show
    void Show();           // puts the finished frame on the screen
    void ForgetCopies();   // after a device reset: all textures are made again
    std::string Name() const;
    bool IsSoftware() const { return surface != nullptr; }

    const std::shared_ptr<SDL_Renderer>& Handle() const { return handle; }
    unsigned Serial() const { return serial; }  // tells copies of textures apart

private:
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface;
    std::shared_ptr<SDL_Renderer> handle;
    unsigned serial;
};

}  // namespace engine
