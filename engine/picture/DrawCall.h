#pragma once

#include <SDL.h>
#include <cstddef>
#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "engine/picture/Triangles.h"

namespace engine {

class Renderer;
class Texture;
struct TextureCopy;

struct DrawCall {
    void Perform(Renderer& renderer, std::span<const SDL_Vertex> vertices, std::span<const int> indices) const;

    TextureCopy* target = nullptr;   // null: the renderer itself
    TextureCopy* texture = nullptr;  // null: plain areas
    SDL_Rect clip{0, 0, 0, 0};
    Joining joining = Joining::Over;
    std::optional<SDL_Color> fill;
};

// Collects the draw calls of a frame until it is finished. If they are the same as those of the previous frame, nothing
// is drawn.
class HeldFrame {
public:
    void Add(const DrawCall& call, std::shared_ptr<const Texture> keeps, std::span<const SDL_Vertex> vertices,
             std::span<const int> indices);
    void Perform(Renderer& renderer);   // draws everything collected so far; needed before pixels are read or changed
    bool Finish(Renderer& renderer);    // false: the frame is the same as the previous one, so nothing was drawn
    void Forget() { isKnown = false; }  // call this when the screen has lost its picture

private:
    struct Held {
        bool operator==(const Held& other) const;

        DrawCall call;
        unsigned target, texture;  // each number changes whenever the pixels of that texture change
        std::size_t vertices, indices;
        std::shared_ptr<const Texture> keeps;
    };
    struct Frame {
        bool Equals(const Frame& other) const;
        void Clear();

        std::vector<Held> calls;
        std::vector<SDL_Vertex> vertices;
        std::vector<int> indices;
    };

    void Draw(Renderer& renderer) const;

    Frame now, before;
    bool isKnown = false;  // true: the screen shows `before`
};

}  // namespace engine
