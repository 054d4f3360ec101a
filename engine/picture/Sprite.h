#pragma once

#include <array>
#include <filesystem>
#include <memory>
#include <string>

#include "engine/base/Numbers.h"

namespace engine {

class Texture;
struct Mesh;

// Sprites are shared and never change.
struct Sprite {
    std::string name;
    std::shared_ptr<const Texture> texture;
    Box part;                   // its pixels on the texture, from the upper left corner
    Vec2 size;                  // its own size in canvas units
    float pixelsPerUnit = 100;  // used when it is drawn in the world
    Vec2 pivot{0.5f, 0.5f};
    std::array<float, 4> border{};  // left, bottom, right and top, in canvas units; stretching doesn't widen them
    // The SVG file, which can be drawn at any size; null for a picture that is made of pixels or has no sharp edges.
    std::shared_ptr<const std::filesystem::path> drawing;

    Box Uv() const;  // `part` in shares of the texture
    bool HasBorder() const;
    bool IsReady() const;  // false: its pixels aren't loaded yet; the call starts loading them
    // Fills an area with the sprite, y up. Borders keep their size, multiplied by `unit`, but shrink together if the
    // area is too small for them. The mesh must have the sprite's texture and no triangles.
    void AddTo(Mesh& mesh, const Box& area, const Color& color, float unit = 1) const;
};

}  // namespace engine
