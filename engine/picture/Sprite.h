#pragma once

#include <array>
#include <filesystem>
#include <memory>
#include <string>

#include "engine/base/Numbers.h"

namespace engine {

class Texture;
struct Mesh;

// A picture with its place in an atlas; shared, never changed.
struct Sprite {
    std::string name;
    std::shared_ptr<const Texture> texture;  // a page of an atlas or its own
    Box part;                                // its pixels there, from the upper left
    Vec2 size;                               // native size in canvas units
    float pixelsPerUnit = 100;               // when drawn in the world
    Vec2 pivot{0.5f, 0.5f};
    std::array<float, 4> border{};  // left, bottom, right, top in canvas units: what does not stretch
    std::shared_ptr<const std::filesystem::path> drawing;  // its file, which can be drawn at any size; none for pixels

    Box Uv() const;  // `part` as shares of the texture
    bool HasBorder() const;
    bool IsReady() const;  // can be drawn; asking brings its pixels on their way
    // Fills the area with the sprite, y up. Borders keep their size times `unit`; where they do not fit, they shrink
    // together. The mesh has the sprite's texture and no triangles.
    void AddTo(Mesh& mesh, const Box& area, const Color& color, float unit = 1) const;
};

}  // namespace engine
