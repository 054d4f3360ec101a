#pragma once

#include <cstdint>
#include <span>

#include "engine/picture/Picture.h"

struct SDL_Rect;
struct SDL_Vertex;

namespace engine {

enum class Joining {
    Over,
    Add,
    Multiply,
    Premultiplied,  // like Over, for colours that are already multiplied by their alpha
};

void Fill(Picture& target, std::uint32_t argb);

// Draws triangles with the processor; `triangles` contains the indices of three corners for each. Textures are
// smoothed. Triangles that share a side neither leave a gap nor overlap, as on graphics chips.
void DrawTriangles(Picture& target, const SDL_Rect& clip, std::span<const SDL_Vertex> corners,
                   std::span<const int> triangles, const Picture* texture, Joining joining);

}  // namespace engine
