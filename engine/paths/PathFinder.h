#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/paths/Ground.h"
#include "engine/paths/Path.h"

class dtNavMeshQuery;
class dtQueryFilter;

namespace engine {

class PathFinder {
public:
    static constexpr float reach = 1;   // world units; a point this near the ground counts as on it
    static constexpr float range = 10;  // a point farther away from the ground and its holes than this has no path

    explicit PathFinder(Ground& ground);
    ~PathFinder();

    // `from` and `to` may lie in holes; the path then has a straight part there. The memory of `path` is reused.
    void Find(Vec2 from, Vec2 to, std::uint32_t areas, Path& path) const;
    std::optional<Vec2> Nearest(Vec2 point, float within, std::uint32_t areas) const;
    // True on the ground, and also in a hole: a building that is placed over a walker must not trap it.
    bool IsOn(Vec2 point, std::uint32_t areas) const;

    mutable int effort = 0;  // the work since this was last set to 0: 1 for each path, and more if it needed a search

private:
    struct Foot {              // a point on the ground: an end or a corner of a path
        unsigned polygon = 0;  // 0 if there is no ground near
        Vec2 at;
        float gap = 0;
        const Ground::Hole* hole = nullptr;
    };

    Foot Nearest(Vec2 point, float within, const dtQueryFilter& filter) const;
    Foot Stand(Vec2 point, Vec2 toward, const dtQueryFilter& filter) const;
    float ClearShare(const Foot& from, Vec2 to, const dtQueryFilter& filter) const;
    bool IsClear(const Foot& from, Vec2 to, const dtQueryFilter& filter) const;
    bool EntersHole(const Foot& from, Vec2 to, const Ground::Hole& hole, const dtQueryFilter& filter) const;
    void Search(const Foot& start, Foot end, const dtQueryFilter& filter) const;
    Foot NearestVisited(Vec2 point) const;

    Ground& ground;
    std::unique_ptr<dtNavMeshQuery, void (*)(dtNavMeshQuery*)> query;
    // Corners of the last path; this and the vectors below are kept to reuse their memory.
    mutable std::vector<Foot> way;
    mutable std::vector<unsigned> polygons, cornerPolygons;
    mutable std::vector<float> corners;
};

}  // namespace engine
