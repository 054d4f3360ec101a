#pragma once

#include <cstddef>

// Counts what a graphics chip would have to draw. Programs with Drawn.cpp draw no pixels, so the time of a frame is
// only the game's own work.
struct Drawn {
    std::size_t calls = 0, triangles = 0;

    static Drawn& All();
};
