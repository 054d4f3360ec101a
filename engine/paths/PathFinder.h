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

// Finds ways over one ground: a clear line first, else a search.
class PathFinder {
public:
    static constexpr float reach = 1;   // what lies this near the ground counts as on it
    static constexpr float range = 10;  // what lies farther from it has nothing to do with it

    explicit PathFinder(Ground& ground);
    ~PathFinder();

    // Begins and ends may lie in holes, with a straight leg there. The path's memory is used again.
    void Find(Vec2 from, Vec2 to, std::uint32_t areas, Path& path) const;
    std::optional<Vec2> Nearest(Vec2 point, float within, std::uint32_t areas) const;
    bool IsOn(Vec2 point, std::uint32_t areas) const;  // also in a hole: what was built over a walker does not trap it

    mutable int effort = 0;  // since somebody set it back: 1 for each clear line, more for a search

private:
    struct Foot {              // where a way touches the ground
        unsigned polygon = 0;  // 0: no ground there
        Vec2 at;
        float gap = 0;                       // from the point that was asked for
        const Ground::Hole* hole = nullptr;  // in which that point lies
    };

    Foot Nearest(Vec2 point, float within, const dtQueryFilter& filter) const;
    Foot Stand(Vec2 point, Vec2 toward, const dtQueryFilter& filter) const;
    float ClearShare(const Foot& from, Vec2 to, const dtQueryFilter& filter) const;  // of the line, 0 to 1
    bool IsClear(const Foot& from, Vec2 to, const dtQueryFilter& filter) const;
    bool EntersHole(const Foot& from, Vec2 to, const Ground::Hole& hole, const dtQueryFilter& filter) const;
    void Search(const Foot& start, Foot end, const dtQueryFilter& filter) const;
    Foot NearestVisited(Vec2 point) const;

    Ground& ground;
    std::unique_ptr<dtNavMeshQuery, void (*)(dtNavMeshQuery*)> query;
    mutable std::vector<Foot> way;  // the last one found; the rest is room for searching
    mutable std::vector<unsigned> polygons, cornerPolygons;
    mutable std::vector<float> corners;
};

}  // namespace engine
