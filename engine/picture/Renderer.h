#pragma once

#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/picture/Picture.h"

struct SDL_Renderer;
struct SDL_Window;

namespace engine {

struct Batch;
class HeldFrame;
class TwinPages;

// Draws pictures to a window with the graphics chip, or into memory with the processor. If a window can't use the chip,
// the picture is drawn in memory and then copied to the window.
class Renderer {
public:
    explicit Renderer(SDL_Window& window);
    Renderer(int width, int height);  // draws in memory and needs no window system
    ~Renderer();

    // Null if the game runs without drawing.
    static Renderer* Now();
    // Call this if a picture will be requested later: IsWatched() is then true even without a renderer.
    static void WantPicture();
    static bool IsWatched();  // false: nobody sees the game, so that effects such as sparks and smoke can be left out
    static std::unique_ptr<Renderer> Use(std::unique_ptr<Renderer> renderer);

    PixelSize Size() const;
    Picture Read();
    void Show();
    void Forget();         // call this when the system has discarded the window's picture
    void ForgetCopies();   // call this after a reset of the graphics chip; all textures are then created again
    bool mayRest = false;  // true: from the next frame on, a frame that equals the previous one isn't drawn
    // Raised every 60 frames, so that textures that weren't used for long can free their pixels.
    Event<> onRest;
    unsigned FramesShown() const { return shown; }
    // A texture that can be loaded again frees its pixels if it wasn't drawn for this many frames.
    static constexpr unsigned longAgo = 1'800;
    // False if the last frame lacked pictures that were still loading.
    bool HasAllPictures() const { return !wasMissing; }
    void NoteMissingPicture() { isMissing = true; }
    std::string Name() const;

    HeldFrame* Held() const { return held.get(); }  // collects the draw calls while `mayRest` is on; otherwise null
    void Perform();

    bool IsInMemory() const { return !onChip; }
    Picture& Pixels();
    SDL_Renderer* OnChip() const { return onChip.get(); }
    TwinPages& Twins() { return *twins; }
    std::shared_ptr<const void> Life() const { return life; }  // lets textures check whether the renderer still exists
    std::unique_ptr<Batch> batch;  // passed from one Painter to the next, to reuse its memory
    // The number by which copies of textures know their renderer. It changes when the graphics chip is reset.
    unsigned Serial() const { return serial; }

private:
    std::shared_ptr<SDL_Renderer> onChip;
    SDL_Window* window = nullptr;  // only set if the chip isn't used
    Picture inMemory;
    std::unique_ptr<HeldFrame> held;
    const std::shared_ptr<const int> life = std::make_shared<int>();
    unsigned serial, shown = 0;
    const std::unique_ptr<TwinPages> twins;
    bool isMissing = false, wasMissing = false;
};

}  // namespace engine
