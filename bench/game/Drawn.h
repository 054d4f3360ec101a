#pragma once

#include <cstddef>

// What a graphics chip would have got. This program paints no pixels: triangles are only counted, so that the time of a
// frame is what the game itself takes to draw it.
struct Drawn {
    std::size_t calls = 0, triangles = 0;

    static Drawn& All();  // since the start
};
