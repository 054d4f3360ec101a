#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/base/Numbers.h"

namespace engine {

class Texture;

struct Vertex {
    Vec2 position, uv;  // uv 0 to 1, v downward
    Color color;
};

// Triangles of one texture.
struct Mesh {
    std::shared_ptr<const Texture> texture;  // none: plain areas
    std::vector<Vertex> corners;
    std::vector<int> triangles;  // three corners each; none: the corners are quads, four each, around the edge
    bool glides = false;      // moves by parts of a pixel; others keep to whole ones, and meet their neighbours there
    bool keepsColor = false;  // whoever tints it only makes it fainter
    Box part;                 // pixels of the texture, which it does not leave; empty: nobody knows

    // Both may only be used while `triangles` is empty.
    void AddQuad(const Box& area, const Box& uv, const Color& color);  // uv: its min belongs to the area's upper left
    void AddQuad(const std::array<Vec2, 4>& corners, const Box& uv,
                 const Color& color);  // from the lower left, clockwise
};

}  // namespace engine
