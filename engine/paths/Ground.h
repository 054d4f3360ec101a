#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/base/Numbers.h"

class dtNavMesh;

namespace engine {

// The ground of one surface. A grid of cells tells where walkers may stand, and a mesh over it is used to find paths.
// Buildings cut holes into the ground; then only the parts of the mesh that they touch are built anew.
class Ground {
public:
    static constexpr int maxAreas = 16;

    struct Hole {
        Vec2 center;
        float radius = 0;  // with the margin; negative if the hole was filled again

        bool Contains(Vec2 point) const { return radius >= 0 && Distance(point, center) <= radius; }
        bool Touches(Vec2 from, Vec2 to) const;  // true: this line crosses the hole or passes close to it
    };

    Ground(const Box& place, float depth, float margin, int area);
    ~Ground();

    float Depth() const { return depth; }
    const Box& Place() const { return place; }

    // To change zones, call Clear, then Paint and Bar for all of them. Holes stay. Outlines are convex and in world
    // coordinates.
    void Clear();
    void Paint(const std::vector<Vec2>& outline, int area);
    void Bar(const std::vector<Vec2>& outline);  // nobody may walk there, nor within the margin around it

    int Carve(Vec2 center, float radius);
    void Fill(int hole);
    const Hole* HoleAt(Vec2 point) const;  // if several holes contain the point, the one whose middle is nearest

    bool IsFree(Vec2 point) const;        // false near an edge, in a barred zone and in a hole
    bool IsBesideFree(Vec2 point) const;  // true beside free ground: the mesh's edge is rough, so a path may lead there
    bool IsClear(Vec2 from, Vec2 to, std::uint32_t areas) const;
    void Settle();  // rebuilds the parts of the mesh that are out of date
    const dtNavMesh& Mesh() const { return *mesh; }

    // Where paths may have opened or closed: the holes that were cut or filled, and the whole ground after Clear. The
    // code that plans paths anew empties the list.
    std::vector<Hole> changes;

private:
    struct Layer;

    template <class F>
    void EachCell(Vec2 min, Vec2 max, F call);
    Vec2 CellCenter(int x, int y) const;
    void Cover(const Hole& hole, int by);
    void BuildTile(int tileX, int tileY);

    Box place;
    float depth, margin;
    std::uint8_t bare;  // the area of ground without a zone; areas count from 1 here
    int columns, rows, tileColumns, tileRows;
    std::vector<std::uint8_t> areas;  // the area of each cell, counted like `bare`; 0: nobody may walk there
    std::vector<std::uint16_t> covered;
    std::vector<Hole> holes;
    std::vector<int> freeNumbers;
    std::vector<std::uint8_t> stale;
    bool anyStale = true;
    std::unique_ptr<dtNavMesh, void (*)(dtNavMesh*)> mesh;
    std::unique_ptr<Layer> layer;
};

}  // namespace engine
