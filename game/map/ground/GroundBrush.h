#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/picture/Mesh.h"

namespace game {

// A part of the painted ground. Parts are small, so that those outside the screen can be left out.
struct GroundPiece {
    engine::Box area;
    engine::Mesh mesh;
};

// Paints lines and areas with soft edges, one over the other.
class GroundBrush {
public:
    explicit GroundBrush(std::vector<GroundPiece>& pieces) : pieces(pieces) {}

    void Line(const std::vector<engine::Vec2>& way, float width, engine::Color color);  // paints a line with round ends
    // Fills an outline. Straight lines from its middle to its points must stay inside it. `grow` widens it on all
    // sides.
    void Area(const std::vector<engine::Vec2>& outline, engine::Color color, float grow = 0);

    // A smooth curve through the points.
    static std::vector<engine::Vec2> Curve(const std::vector<engine::Vec2>& points, bool isClosed = false);
    static std::vector<engine::Vec2> Oval(engine::Vec2 center, engine::Vec2 radius);
    static std::vector<engine::Vec2> Moved(std::vector<engine::Vec2> points, engine::Vec2 by);

private:
    void Add(engine::Mesh mesh);

    std::vector<GroundPiece>& pieces;
};

}  // namespace game
