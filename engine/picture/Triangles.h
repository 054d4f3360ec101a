#pragma once

#include <cstdint>
#include <span>

#include "engine/picture/Picture.h"

struct SDL_Rect;
struct SDL_Vertex;

namespace engine {

// How colours join those that are there.
enum class Joining {
    Over,
    Add,
    Multiply,
    Premultiplied,  // over, with colours that are multiplied by their alpha already
};

// Fills the whole of it with one ARGB colour.
void Fill(Picture& target, std::uint32_t color);

// Draws triangles, three corners each, by the processor: smoothly, and by the rules of graphics chips, so that
// triangles that share a side neither leave a gap nor overlap. No texture: plain areas.
void DrawTriangles(Picture& target, const SDL_Rect& clip, std::span<const SDL_Vertex> corners,
                   std::span<const int> triangles, const Picture* texture, Joining joining);

}  // namespace engine
