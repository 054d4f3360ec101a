#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/base/Numbers.h"

namespace engine {

class Texture;

struct Vertex {
    Vec2 position, uv;  // uv is from 0 to 1, v downward
    Color color;
};

struct Mesh {
    std::shared_ptr<const Texture> texture;  // null: plain areas
    std::vector<Vertex> corners;
    // Three corners for each triangle. If empty, the corners are quads, four for each in order around the edge.
    std::vector<int> triangles;
    // False: upright quads are moved to whole pixels, so that neighbours touch.
    bool glides = false;
    bool keepsColor = false;  // true: a tint only changes its opacity
    Box part;                 // the part of the texture that the mesh uses, in pixels; empty: unknown

    // For meshes without `triangles`. The upper left corner of `area` gets the minimum of `uv`.
    void AddQuad(const Box& area, const Box& uv, const Color& color);
    // For meshes without `triangles`. The corners are in clockwise order, from the lower left.
    void AddQuad(const std::array<Vec2, 4>& corners, const Box& uv, const Color& color);
};

}  // namespace engine
