/*
 * Turns a walked distance into a place on a path. Begin measures the path, Go adds to the distance
 * and computes place and heading from it, and Stand drops the path.
 */
#include "engine/paths/March.h"

#include <algorithm>

namespace engine {

namespace {
constexpr double slack = 2e-5;  // world units; a step that ends this close to its goal has reached it
}

March::March() {
    constexpr std::size_t corners = 8;
    way.corners.reserve(corners);
    marks.reserve(corners);
}

void March::Begin() {
    // Each mark is the path's length up to that corner: (0, 0), (3, 0) and (3, 4) give 0, 3 and 7.
    marks.assign(1, 0);
    for (std::size_t i = 1; i < way.corners.size(); ++i)
        marks.push_back(marks.back() + static_cast<double>(Distance(way.corners[i - 1], way.corners[i])));
    length = marks.back();
    gone = 0;
    next = 0;
    heading = {};
    Go(0, 0);
}

void March::Stand(Vec2 place) {
    way.end = Path::End::None;
    length = gone = 0;
    at = place;
    heading = {};
}

void March::Go(double distance, float stoppingDistance) {
    // If the stopping distance grows, the walker stays where it is instead of stepping back.
    const double goal = std::max(gone, length - static_cast<double>(stoppingDistance));
    gone = std::min(gone + distance, goal);
    if (goal - gone < slack)
        gone = goal;

    const std::size_t last = way.corners.size() - 1;
    const std::size_t before = next;
    // Skips corners already reached, but always enters the first leg. With marks 0, 3 and 7, a
    // distance of 5 leads 2 units into the second leg.
    while (next < last && (next == 0 || marks[next] <= gone))
        ++next;
    if (next == 0) {
        at = way.corners.front();
        return;
    }
    const Vec2 from = way.corners[next - 1];
    const Vec2 to = way.corners[next];
    const double leg = marks[next] - marks[next - 1];
    if (next != before && leg > 0)
        heading = (to - from) / static_cast<float>(leg);
    // A last leg of length 0 takes the first case, so nothing is divided by 0.
    at = gone >= marks[next] ? to : Mix(from, to, static_cast<float>((gone - marks[next - 1]) / leg));
}

std::span<const Vec3> March::Rest() const {
    return gone < length ? std::span(way.corners).subspan(next) : std::span<const Vec3>();
}

}  // namespace engine
