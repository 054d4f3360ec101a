#include "bench/game/Drawn.h"

#include <SDL.h>

#include "engine/picture/Triangles.h"

Drawn& Drawn::All() {
    static Drawn all;
    return all;
}

// These functions replace the engine's own, so nothing is drawn.
void engine::Fill(Picture&, std::uint32_t) {}

void engine::DrawTriangles(Picture&, const SDL_Rect&, std::span<const SDL_Vertex>, std::span<const int> triangles,
                           const Picture*, Joining) {
    ++Drawn::All().calls;
    Drawn::All().triangles += triangles.size() / 3;
}
