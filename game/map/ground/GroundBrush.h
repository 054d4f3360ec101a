#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/picture/Mesh.h"

namespace game {

// A part of the ground's picture. Parts outside the screen aren't drawn.
struct GroundPiece {
    engine::Box area;
    engine::Mesh mesh;
};

class GroundBrush {
public:
    explicit GroundBrush(std::vector<GroundPiece>& pieces) : pieces(pieces) {}

    void Line(const std::vector<engine::Vec2>& way, float width, engine::Color color);
    // Straight lines from the outline's middle to its points must stay inside the outline. `grow` widens the area on
    // all sides.
    void Area(const std::vector<engine::Vec2>& outline, engine::Color color, float grow = 0);

    static std::vector<engine::Vec2> Curve(const std::vector<engine::Vec2>& points, bool isClosed = false);
    static std::vector<engine::Vec2> Oval(engine::Vec2 center, engine::Vec2 radius);
    static std::vector<engine::Vec2> Moved(std::vector<engine::Vec2> points, engine::Vec2 by);

private:
    void Add(engine::Mesh mesh);

    std::vector<GroundPiece>& pieces;
};

}  // namespace game
