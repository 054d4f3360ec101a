/*
 * Turns ways and outlines into coloured meshes with soft edges and appends them, each with its
 * bounding box, to a list that belongs to the caller. Curve, Oval and Moved only compute points;
 * Line and Area make triangles from such points and pass them to Add. The list keeps the order of
 * the calls, and MapGround draws it in that order, so later calls paint over earlier ones.
 */
#include "game/map/ground/GroundBrush.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/base/BoxAround.h"
#include "foundation/ColorUtils.h"

namespace game {

using engine::Color;
using engine::Vec2;

namespace {

constexpr float soft = 0.016f;                        // the width of an edge: a little more than a pixel
constexpr float roadStep = 0.25f, shoreStep = 0.12f;  // distance between a curve's points; shoreStep: on closed curves
// Long lines are cut up, so that each piece has a small box and can be skipped while it is off the
// screen.
constexpr std::size_t pointsInPiece = 32;

Vec2 LeftOf(Vec2 direction) { return {-direction.y, direction.x}; }

Color Clear(Color color) { return foundation::ColorUtils::WithAlpha(color, 0); }

// A point between b and c, on a curve that comes from a and goes on to d.
Vec2 Bend(Vec2 a, Vec2 b, Vec2 c, Vec2 d, float share) {
    // A Catmull-Rom spline: share 0 gives exactly b and share 1 exactly c, so neighbouring
    // stretches meet.
    const float s2 = share * share, s3 = s2 * share;
    return (b * 2 + (c - a) * share + (a * 2 - b * 5 + c * 4 - d) * s2 + (b * 3 - a - c * 3 + d) * s3) * 0.5f;
}

}  // namespace

void GroundBrush::Add(engine::Mesh mesh) {
    engine::BoxAround area;
    for (const engine::Vertex& corner : mesh.corners)
        area.Add(corner.position);
    pieces.push_back({area.Whole(), std::move(mesh)});
}

void GroundBrush::Line(const std::vector<Vec2>& way, float width, Color color) {
    if (way.size() < 2)
        return;
    for (const Vec2 end : {way.front(), way.back()})
        Area(Oval(end, {width / 2, width / 2}), color);
    for (std::size_t first = 0; first + 1 < way.size(); first += pointsInPiece) {
        engine::Mesh mesh;
        // Takes one point more than a piece has steps, so that neighbours share a point and no gap
        // shows. 40 points give the pieces 0 to 32 and 32 to 39.
        for (std::size_t i = first; i < std::min(first + pointsInPiece + 1, way.size()); ++i) {
            // The direction runs from the point before to the point after, which spreads a bend
            // evenly; at the ends the point itself stands in for the missing one.
            const Vec2 side = LeftOf(engine::Direction(way[std::min(i + 1, way.size() - 1)] - way[i > 0 ? i - 1 : 0]));
            const float half = width / 2;
            for (const float across : {-half - soft, -half, half, half + soft})
                mesh.corners.push_back({way[i] + side * across, {}, std::abs(across) > half ? Clear(color) : color});
        }
        // Each point has four corners, so adding 4 gives the same corner at the next point. The
        // three quads are soft edge, body and soft edge.
        for (int i = 0; i + 8 <= static_cast<int>(mesh.corners.size()); i += 4)
            for (int k = 0; k < 3; ++k)
                for (const int corner : {0, 4, 5, 0, 5, 1})
                    mesh.triangles.push_back(i + k + corner);
        Add(std::move(mesh));
    }
}

void GroundBrush::Area(const std::vector<Vec2>& outline, Color color, float grow) {
    const int count = static_cast<int>(outline.size());
    if (count < 3)
        return;
    Vec2 middle;
    float turning = 0;  // above 0: counter-clockwise
    for (int i = 0; i < count; ++i) {
        const Vec2 a = outline[i], b = outline[(i + 1) % count];
        middle += a * (1 / static_cast<float>(count));
        // Adds up to twice the signed area. Only the sign is used, to tell which side is outside.
        turning += a.x * b.y - b.x * a.y;
    }
    engine::Mesh mesh;
    mesh.corners.push_back({middle, {}, color});
    for (int i = 0; i < count; ++i) {
        const Vec2 along = engine::Direction(outline[(i + 1) % count] - outline[(i + count - 1) % count]);
        const Vec2 out = LeftOf(along) * (turning > 0 ? -1.0f : 1.0f);
        mesh.corners.push_back({outline[i] + out * grow, {}, color});
        mesh.corners.push_back({outline[i] + out * (grow + soft), {}, Clear(color)});
    }
    for (int i = 0; i < count; ++i) {
        // Corner 0 is the middle, and each point adds a solid and a clear corner. With 10 points,
        // the last one joins corner 19 to corner 1.
        const int here = 1 + 2 * i, next = 1 + 2 * ((i + 1) % count);
        mesh.triangles.insert(mesh.triangles.end(), {0, here, next, here, here + 1, next + 1, here, next + 1, next});
    }
    Add(std::move(mesh));
}

std::vector<Vec2> GroundBrush::Curve(const std::vector<Vec2>& points, bool isClosed) {
    std::vector<Vec2> way;
    const int count = static_cast<int>(points.size());
    const float step = isClosed ? shoreStep : roadStep;
    // A closed curve wraps round, while an open one repeats its end points as the missing
    // neighbours.
    const auto at = [&](int i) { return points[isClosed ? (i + count) % count : std::clamp(i, 0, count - 1)]; };
    for (int i = 0; i < (isClosed ? count : count - 1); ++i) {
        const int parts = std::max(1, static_cast<int>(engine::Distance(at(i), at(i + 1)) / step));
        for (int k = 0; k < parts; ++k)
            way.push_back(
                Bend(at(i - 1), at(i), at(i + 1), at(i + 2), static_cast<float>(k) / static_cast<float>(parts)));
    }
    // Each stretch leaves out its end because the next one starts there, so an open curve still
    // lacks its last point.
    if (!isClosed && count > 0)
        way.push_back(points.back());
    return way;
}

std::vector<Vec2> GroundBrush::Oval(Vec2 center, Vec2 radius) {
    const int count = std::clamp(static_cast<int>((radius.x + radius.y) * 10), 10, 48);
    std::vector<Vec2> outline;
    for (int i = 0; i < count; ++i) {
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(count);
        outline.push_back(center + Vec2{std::cos(angle), std::sin(angle)} * radius);
    }
    return outline;
}

std::vector<Vec2> GroundBrush::Moved(std::vector<Vec2> points, Vec2 by) {
    for (Vec2& point : points)
        point += by;
    return points;
}

}  // namespace game
