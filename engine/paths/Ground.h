#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/base/Numbers.h"

class dtNavMesh;

namespace engine {

// The ground of one surface: a grid of cells that tells where one may stand, and over it the mesh in which paths are
// found. Buildings cut holes into it; only the tiles they touch are built anew.
class Ground {
public:
    static constexpr int maxAreas = 16;

    struct Hole {
        Vec2 center;
        float radius = 0;  // with the margin; below 0: filled again

        bool Contains(Vec2 point) const { return radius >= 0 && Distance(point, center) <= radius; }
        bool Touches(Vec2 from, Vec2 to) const;  // does a way along this line pass it closely?
    };

    Ground(const Box& place, float depth, float margin, int area);
    ~Ground();

    float Depth() const { return depth; }
    const Box& Place() const { return place; }

    // Zones are laid on bare ground: clear it, then name them all. Holes stay. Outlines are convex, in world places.
    void Clear();
    void Paint(const std::vector<Vec2>& outline, int area);
    void Bar(const std::vector<Vec2>& outline);  // nobody walks there, nor within the margin of it

    int Carve(Vec2 center, float radius);  // gives the hole's number
    void Fill(int hole);
    const Hole* HoleAt(Vec2 point) const;  // the one whose middle is nearest

    bool IsFree(Vec2 point) const;                                // of edges, barred zones and holes
    bool IsBesideFree(Vec2 point) const;                          // the mesh, and so a way, may lead so far
    bool IsClear(Vec2 from, Vec2 to, std::uint32_t areas) const;  // is all of that line, and in one of these areas?
    void Settle();                                                // brings the mesh up to date
    const dtNavMesh& Mesh() const { return *mesh; }

    std::vector<Hole> changes;  // where ways may have opened or closed; whoever plans them anew empties it

private:
    struct Layer;

    template <class F>
    void EachCell(Vec2 min, Vec2 max, F call);
    Vec2 CellCenter(int x, int y) const;
    void Cover(const Hole& hole, int by);
    void BuildTile(int tileX, int tileY);

    Box place;
    float depth, margin;
    std::uint8_t bare;  // the area where there is no zone, from 1
    int columns, rows, tileColumns, tileRows;
    std::vector<std::uint8_t> areas;     // of each cell, as `bare`; 0: nobody walks here
    std::vector<std::uint16_t> covered;  // by how many holes
    std::vector<Hole> holes;
    std::vector<int> filled;          // numbers of holes to use again
    std::vector<std::uint8_t> stale;  // tiles whose mesh is out of date
    bool anyStale = true;
    std::unique_ptr<dtNavMesh, void (*)(dtNavMesh*)> mesh;
    std::unique_ptr<Layer> layer;
};

}  // namespace engine
