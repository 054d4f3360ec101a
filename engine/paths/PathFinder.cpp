/*
 * Finds a path on one Ground, trying cheap answers first: a straight line if the ground is clear,
 * then a ray on the Detour mesh, and last a search through its polygons. For the last two, Stand
 * first moves an end that lies in a hole to the hole's edge, and Find drops that edge corner again
 * where a straight line does as well. The const methods share `way` and the buffers, so one
 * PathFinder can't serve two searches at the same time.
 */
#include "engine/paths/PathFinder.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <recastnavigation/DetourNavMeshQuery.h>
#include <recastnavigation/DetourNode.h>
#include <type_traits>

#include "engine/base/Error.h"

namespace engine {

namespace {

// The header stores polygon references as plain unsigned, but Detour can also be built with 64-bit
// ones.
static_assert(std::is_same_v<dtPolyRef, unsigned>);

constexpr int maxVisited = 8192;
constexpr int maxCorners = 512;
constexpr int ofSearch = 12;
constexpr float slack = 0.01f;  // world units; smaller gaps are rounding errors
// The mesh follows the round edge of a hole only roughly. The two may be about this far apart, in world units.
constexpr float ragged = 0.7f;

using Point = std::array<float, 3>;
Point ToMesh(Vec2 at) { return {at.x, 0, at.y}; }
Vec2 FromMesh(const float* at) { return {at[0], at[2]}; }

// A polygon passes if its flags share a bit with `areas`. Detour's flags have 16 bits, so ~0u
// becomes 0xFFFF.
dtQueryFilter FilterFor(std::uint32_t areas) {
    dtQueryFilter filter;
    filter.setIncludeFlags(static_cast<unsigned short>(areas));
    return filter;
}

// Goes to where the ray leaves the circle, and half of `ragged` beyond it. With radius 5 and
// `from` 3 units right of the center, looking right, along = 3 and square = 25, so the step is 5 -
// 3 + 0.35 = 2.35.
Vec2 EdgeToward(const Ground::Hole& hole, Vec2 from, Vec2 toward) {
    Vec2 way = Direction(toward - from);
    if (way == Vec2{})
        way = {0, -1};
    const Vec2 off = from - hole.center;
    const float along = off.x * way.x + off.y * way.y;
    const float square = along * along - off.x * off.x - off.y * off.y + hole.radius * hole.radius;
    return from + way * (std::sqrt(std::max(square, 0.0f)) - along + ragged / 2);
}

}  // namespace

PathFinder::PathFinder(Ground& ground) : ground(ground), query(dtAllocNavMeshQuery(), dtFreeNavMeshQuery) {
    if (dtStatusFailed(query->init(&ground.Mesh(), maxVisited)))
        throw Error("No memory for finding paths.");
    polygons.resize(maxVisited);
    cornerPolygons.resize(maxCorners);
    corners.resize(maxCorners * 3);
}

PathFinder::~PathFinder() = default;

PathFinder::Foot PathFinder::Nearest(Vec2 point, float within, const dtQueryFilter& filter) const {
    const Point center = ToMesh(point);
    const Point around{within, 1, within};
    Foot foot;
    Point nearest{};
    query->findNearestPoly(center.data(), around.data(), &filter, &foot.polygon, nearest.data());
    foot.at = FromMesh(nearest.data());
    foot.gap = Distance(point, foot.at);
    // The search box is square, so its corners lie about 1.4 times `within` away.
    if (foot.gap > within)
        foot.polygon = 0;
    // Taking the point itself keeps Find from adding a second corner a hair away from the first.
    if (foot.gap < slack) {
        foot.at = point;
        foot.gap = 0;
    }
    return foot;
}

PathFinder::Foot PathFinder::Stand(Vec2 point, Vec2 toward, const dtQueryFilter& filter) const {
    Foot foot = Nearest(point, reach, filter);
    // Without a hit, `at` is the mesh's origin and the gap could be 0 by chance, so the polygon is
    // tested, too.
    if (foot.polygon && foot.gap == 0)
        return foot;
    const Ground::Hole* hole = ground.HoleAt(point);
    if (hole) {
        const Vec2 edge = EdgeToward(*hole, point, toward);
        foot = Nearest(edge, reach, filter);
        if (!foot.polygon)
            foot = Nearest(edge, range, filter);
        // Nearest measured the gap from the edge, but Find needs it from the point itself.
        foot.gap = Distance(point, foot.at);
        foot.hole = hole;
    } else if (!foot.polygon) {
        foot = Nearest(point, range, filter);
    }
    return foot;
}

float PathFinder::ClearShare(const Foot& from, Vec2 to, const dtQueryFilter& filter) const {
    const Point start = ToMesh(from.at);
    const Point end = ToMesh(to);
    float share = 0;
    Point normal;
    int count = 0;
    query->raycast(from.polygon, start.data(), end.data(), &filter, &share, normal.data(), nullptr, &count, 0);
    return std::min(share, 1.0f);
}

bool PathFinder::IsClear(const Foot& from, Vec2 to, const dtQueryFilter& filter) const {
    // Compares the length that is left, not the share: 0.9996 of 20 units leaves 0.008, which
    // counts as clear.
    return (1 - ClearShare(from, to, filter)) * Distance(from.at, to) < slack;
}

bool PathFinder::EntersHole(const Foot& from, Vec2 to, const Ground::Hole& hole, const dtQueryFilter& filter) const {
    const Vec2 stop = Mix(from.at, to, ClearShare(from, to, filter));
    return Distance(stop, hole.center) <= hole.radius + ragged;
}

// Reads the nodes that the last findPath left in the query, so it must run before another search
// clears them. Their indices start at 1.
PathFinder::Foot PathFinder::NearestVisited(Vec2 point) const {
    const Point center = ToMesh(point);
    Foot best;
    best.gap = INFINITY;
    dtNodePool& nodes = *query->getNodePool();
    for (int i = 1; i <= nodes.getNodeCount(); ++i) {
        const dtNode& node = *nodes.getNodeAtIdx(i);
        Point nearest;
        if (dtStatusFailed(query->closestPointOnPoly(node.id, center.data(), nearest.data(), nullptr)))
            continue;
        const Vec2 at = FromMesh(nearest.data());
        const float gap = Distance(point, at);
        if (gap < best.gap)
            best = {node.id, at, gap, nullptr};
    }
    return best;
}

// If the end can't be reached, the path leads to the nearest point that can.
void PathFinder::Search(const Foot& start, Foot end, const dtQueryFilter& filter) const {
    const Point from = ToMesh(start.at);
    int count = 0;
    const auto findPath = [&] {
        const Point to = ToMesh(end.at);
        return query->findPath(start.polygon, end.polygon, from.data(), to.data(), &filter, polygons.data(), &count,
                               maxVisited);
    };
    // Detour's partial path ends at the polygon it judged best, so this searches again, toward the
    // nearest point on a visited polygon. The lambda sees the new `end`.
    if (dtStatusDetail(findPath(), DT_PARTIAL_RESULT)) {
        end = NearestVisited(end.at);
        findPath();
    }
    const Point to = ToMesh(end.at);
    int cornerCount = 0;
    query->findStraightPath(from.data(), to.data(), polygons.data(), count, corners.data(), nullptr,
                            cornerPolygons.data(), &cornerCount, maxCorners);
    for (int i = 0; i < cornerCount; ++i)
        way.push_back({cornerPolygons[i], FromMesh(&corners[i * 3])});
    // Detour gives the last corner no polygon. Find needs one to see whether the path arrives, and
    // to cast a ray from there.
    if (cornerCount > 0)
        way.back() = end;
}

void PathFinder::Find(Vec2 from, Vec2 to, std::uint32_t areas, Path& path) const {
    ++effort;
    if (ground.IsClear(from, to, areas)) {
        path.end = Path::End::Complete;
        path.corners.assign({Vec3(from, ground.Depth()), Vec3(to, ground.Depth())});
        return;
    }
    effort += ofSearch;
    path.end = Path::End::None;
    path.corners.clear();
    ground.Settle();
    const dtQueryFilter filter = FilterFor(areas);
    const Foot start = Stand(from, to, filter);
    const Foot end = Stand(to, from, filter);
    if (!start.polygon || !end.polygon)
        return;

    way.clear();
    bool arrives = end.hole || end.gap <= reach;
    // Within one hole the path is just `from` and `to`; `from` is added below because of its gap.
    if (start.hole && start.hole == end.hole) {
        way.push_back({0, to});
    } else if (IsClear(start, end.at, filter)) {
        way.assign({start, end});
    } else {
        Search(start, end, filter);
        if (way.empty())
            return;
        // Search changed its own copy of `end`, so another polygon here means that the path stops
        // short.
        arrives &= way.back().polygon == end.polygon;
    }

    // The part of a path that enters or leaves a hole is a straight line between the point in the hole and the path's
    // next corner outside. It doesn't follow the hole's edge.
    const bool entersHole = arrives && end.hole && start.hole != end.hole;
    if (entersHole && way.size() > 1 && EntersHole(way[way.size() - 2], to, *end.hole, filter))
        way.pop_back();
    // Tested after the pop: if just the start's edge corner is left, it stays, and the path runs
    // from `from` over that corner to `to`.
    const bool leavesHole = start.hole && way.size() > 1 && EntersHole(way[1], from, *start.hole, filter);

    const float depth = ground.Depth();
    path.end = arrives ? Path::End::Complete : Path::End::Partial;
    if (start.gap > 0)
        path.corners.emplace_back(from, depth);
    for (std::size_t i = leavesHole ? 1 : 0; i < way.size(); ++i)
        path.corners.emplace_back(way[i].at, depth);
    if (entersHole)
        path.corners.emplace_back(to, depth);
}

std::optional<Vec2> PathFinder::Nearest(Vec2 point, float within, std::uint32_t areas) const {
    ground.Settle();
    const Foot foot = Nearest(point, within, FilterFor(areas));
    return foot.polygon ? std::optional(foot.at) : std::nullopt;
}

bool PathFinder::IsOn(Vec2 point, std::uint32_t areas) const {
    return Nearest(point, reach, areas) || ground.HoleAt(point);
}

}  // namespace engine
