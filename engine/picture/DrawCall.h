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

// What reaches the renderer in one go: triangles of one texture, or one colour for all of a target.
struct DrawCall {
    void Perform(Renderer& renderer, std::span<const SDL_Vertex> vertices, std::span<const int> indices) const;

    TextureCopy* target = nullptr;   // none: the renderer itself
    TextureCopy* texture = nullptr;  // none: plain areas
    SDL_Rect clip{0, 0, 0, 0};
    Joining joining = Joining::Over;
    std::optional<SDL_Color> fill;
};

// The calls of a frame, held back until it is finished: when the screen shows just that already, nothing is drawn.
class HeldFrame {
public:
    void Add(const DrawCall& call, std::shared_ptr<const Texture> keeps, std::span<const SDL_Vertex> vertices,
             std::span<const int> indices);
    void Perform(Renderer& renderer);   // before somebody reads pixels, or changes them
    bool Finish(Renderer& renderer);    // false: it equals the one before
    void Forget() { isKnown = false; }  // the screen has lost its picture

private:
    struct Held {
        bool operator==(const Held& other) const;

        DrawCall call;
        unsigned target, texture;  // the state of their pixels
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
    bool isKnown = false;  // `before` is what the screen shows
};

}  // namespace engine
