#include "engine/paths/Ground.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/DetourTileCacheBuilder.h>
#include <string>
#include <utility>

#include "engine/base/BoxAround.h"
#include "engine/base/Error.h"
#include "engine/base/Lines.h"

namespace engine {

namespace {

constexpr float cell = 0.4f;
constexpr int tileCells = 48;
constexpr float tileSize = cell * tileCells;
constexpr float bendError = 1.3f;  // in cells: how far the mesh's edge may lie from the cells' edges
constexpr int maxTiles = 1 << 12;
constexpr int meshIdBits = 22;  // the tiles' numbers and those of their polygons share these bits

class Scratch : public dtTileCacheAlloc {
public:
    void reset() override { used = 0; }
    void* alloc(const size_t size) override {
        const size_t wanted = (size + 15) & ~size_t(15);
        if (used + wanted > room.size())
            return nullptr;
        void* piece = room.data() + used;
        used += wanted;
        return piece;
    }
    void free(void*) override {}

private:
    std::vector<unsigned char> room = std::vector<unsigned char>(1 << 20);
    size_t used = 0;
};

float DistanceToZone(Vec2 point, const std::vector<Vec2>& outline) {
    bool left = false;
    bool right = false;
    float nearest = INFINITY;
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const Vec2 a = outline[i];
        const Vec2 b = outline[(i + 1) % outline.size()];
        const float side = (b.x - a.x) * (point.y - a.y) - (b.y - a.y) * (point.x - a.x);
        left |= side > 0;
        right |= side < 0;
        nearest = std::min(nearest, DistanceToLine(point, a, b));
    }
    return left && right ? nearest : 0;
}

Box BoxOf(const std::vector<Vec2>& outline) {
    BoxAround bounds;
    for (const Vec2 corner : outline)
        bounds.Add(corner);
    return bounds.Whole();
}

}  // namespace

bool Ground::Hole::Touches(Vec2 from, Vec2 to) const { return DistanceToLine(center, from, to) <= radius + 2 * cell; }

struct Ground::Layer {
    using Cells = std::array<unsigned char, tileCells * tileCells>;

    dtTileCacheLayerHeader header{};
    Cells heights{}, areas, links, regions;
    Scratch scratch;
};

Ground::Ground(const Box& place, float depth, float margin, int area)
    : place(place),
      depth(depth),
      margin(margin),
      bare(static_cast<std::uint8_t>(area + 1)),
      columns(0),
      rows(0),
      tileColumns(0),
      tileRows(0),
      mesh(dtAllocNavMesh(), dtFreeNavMesh),
      layer(std::make_unique<Layer>()) {
    const Vec2 tiles = place.size / tileSize;
    if (!(tiles.x > 0 && tiles.y > 0 && std::ceil(tiles.x) * std::ceil(tiles.y) <= maxTiles))
        throw Error("A surface of " + std::to_string(place.size.x) + " x " + std::to_string(place.size.y) +
                    " cannot be walked on: it must be larger than nothing and have at most " +
                    std::to_string(maxTiles) + " tiles of " + std::to_string(tileSize) + " units.");
    columns = static_cast<int>(std::ceil(place.size.x / cell));
    rows = static_cast<int>(std::ceil(place.size.y / cell));
    tileColumns = (columns + tileCells - 1) / tileCells;
    tileRows = (rows + tileCells - 1) / tileCells;
    areas.resize(static_cast<std::size_t>(columns) * rows);
    covered.resize(areas.size());
    stale.assign(static_cast<std::size_t>(tileColumns) * tileRows, true);

    Clear();

    dtNavMeshParams params{};
    params.orig[0] = place.min.x;
    params.orig[2] = place.min.y;
    params.tileWidth = params.tileHeight = tileSize;
    params.maxTiles = static_cast<int>(std::bit_ceil(stale.size()));
    params.maxPolys = 1 << std::min(12, meshIdBits - std::countr_zero(static_cast<unsigned>(params.maxTiles)));
    if (dtStatusFailed(mesh->init(&params)))
        throw Error("No memory for the mesh of a surface.");
}

Ground::~Ground() = default;

void Ground::Clear() {
    const Vec2 inner = place.min + Vec2{margin, margin};
    const Vec2 outer = place.Max() - Vec2{margin, margin};
    EachCell(place.min, place.Max(), [&](std::size_t index, Vec2 center) {
        const bool inside = center.x >= inner.x && center.y >= inner.y && center.x <= outer.x && center.y <= outer.y;
        areas[index] = inside ? bare : 0;
    });
    std::fill(stale.begin(), stale.end(), true);
    anyStale = true;
    changes.push_back({place.Center(), Length(place.size)});
}

Vec2 Ground::CellCenter(int x, int y) const {
    return place.min + Vec2{(static_cast<float>(x) + 0.5f) * cell, (static_cast<float>(y) + 0.5f) * cell};
}

template <class F>
void Ground::EachCell(Vec2 min, Vec2 max, F call) {
    const auto cut = [](float at, int count) {
        return static_cast<int>(std::clamp(std::floor(at / cell), 0.0f, static_cast<float>(count)));
    };
    const int endX = std::min(columns, cut(max.x - place.min.x, columns) + 1);
    const int endY = std::min(rows, cut(max.y - place.min.y, rows) + 1);
    for (int y = cut(min.y - place.min.y, rows); y < endY; ++y)
        for (int x = cut(min.x - place.min.x, columns); x < endX; ++x)
            call(static_cast<std::size_t>(y) * columns + x, CellCenter(x, y));
}

void Ground::Paint(const std::vector<Vec2>& outline, int area) {
    const Box box = BoxOf(outline);
    EachCell(box.min, box.Max(), [&](std::size_t index, Vec2 center) {
        if (areas[index] != 0 && DistanceToZone(center, outline) == 0)
            areas[index] = static_cast<std::uint8_t>(area + 1);
    });
}

void Ground::Bar(const std::vector<Vec2>& outline) {
    const Box box = BoxOf(outline);
    const Vec2 around{margin, margin};
    EachCell(box.min - around, box.Max() + around, [&](std::size_t index, Vec2 center) {
        if (DistanceToZone(center, outline) <= margin)
            areas[index] = 0;
    });
}

int Ground::Carve(Vec2 center, float radius) {
    const Hole hole{center, std::max(radius, 0.0f) + margin};
    int number = static_cast<int>(holes.size());
    if (freeNumbers.empty()) {
        holes.push_back(hole);
    } else {
        number = freeNumbers.back();
        freeNumbers.pop_back();
        holes[number] = hole;
    }
    Cover(hole, +1);
    return number;
}

void Ground::Fill(int number) {
    Cover(holes[number], -1);
    holes[number].radius = -1;
    freeNumbers.push_back(number);
}

void Ground::Cover(const Hole& hole, int by) {
    changes.push_back(hole);
    const Vec2 around{hole.radius, hole.radius};
    EachCell(hole.center - around, hole.center + around, [&](std::size_t index, Vec2 center) {
        if (!hole.Contains(center))
            return;
        covered[index] = static_cast<std::uint16_t>(covered[index] + by);
        const std::size_t tileX = index % columns / tileCells;
        const std::size_t tileY = index / columns / tileCells;
        stale[tileY * tileColumns + tileX] = anyStale = true;
    });
}

const Ground::Hole* Ground::HoleAt(Vec2 point) const {
    const Hole* found = nullptr;
    for (const Hole& hole : holes)
        if (hole.Contains(point) && (!found || Distance(point, hole.center) < Distance(point, found->center)))
            found = &hole;
    return found;
}

bool Ground::IsFree(Vec2 point) const {
    const Vec2 at = (point - place.min) / cell;
    if (!(at.x >= 0 && at.y >= 0 && at.x < static_cast<float>(columns) && at.y < static_cast<float>(rows)))
        return false;
    const std::size_t index = static_cast<std::size_t>(at.y) * columns + static_cast<std::size_t>(at.x);
    return areas[index] != 0 && covered[index] == 0;
}

bool Ground::IsBesideFree(Vec2 point) const {
    return IsFree(point + Vec2{cell, 0}) || IsFree(point - Vec2{cell, 0}) || IsFree(point + Vec2{0, cell}) ||
           IsFree(point - Vec2{0, cell});
}

bool Ground::IsClear(Vec2 from, Vec2 to, std::uint32_t allowed) const {
    if (!IsFree(from) || !IsFree(to))
        return false;
    const Vec2 begin = (from - place.min) / cell, end = (to - place.min) / cell, way = end - begin;
    int x = static_cast<int>(begin.x), y = static_cast<int>(begin.y);
    int leftX = std::abs(static_cast<int>(end.x) - x), leftY = std::abs(static_cast<int>(end.y) - y);
    const int stepX = way.x < 0 ? -1 : 1, stepY = way.y < 0 ? -1 : 1;
    // Both are shares of the line's length: `between` leads from one edge of a cell to the next, and `next` is where
    // the line crosses the next edge.
    const Vec2 between{std::abs(1 / way.x), std::abs(1 / way.y)};
    Vec2 next{std::abs(static_cast<float>(x + (stepX > 0)) - begin.x) * between.x,
              std::abs(static_cast<float>(y + (stepY > 0)) - begin.y) * between.y};
    while (true) {
        const std::size_t index = static_cast<std::size_t>(y) * columns + x;
        if (areas[index] == 0 || covered[index] != 0 || !(allowed >> (areas[index] - 1) & 1))
            return false;
        if (leftX == 0 && leftY == 0)
            return true;
        if (leftY == 0 || (leftX > 0 && next.x < next.y)) {
            x += stepX;
            --leftX;
            next.x += between.x;
        } else {
            y += stepY;
            --leftY;
            next.y += between.y;
        }
    }
}

void Ground::Settle() {
    if (!anyStale)
        return;
    anyStale = false;
    for (int y = 0; y < tileRows; ++y)
        for (int x = 0; x < tileColumns; ++x)
            if (std::exchange(stale[static_cast<std::size_t>(y) * tileColumns + x], false))
                BuildTile(x, y);
}

void Ground::BuildTile(int tileX, int tileY) {
    if (const dtTileRef old = mesh->getTileRefAt(tileX, tileY, 0))
        mesh->removeTile(old, nullptr, nullptr);

    static constexpr int stepX[] = {-1, 0, 1, 0};
    static constexpr int stepY[] = {0, 1, 0, -1};
    const auto areaOf = [&](int x, int y) -> std::uint8_t {
        return x >= 0 && y >= 0 && x < columns && y < rows ? areas[static_cast<std::size_t>(y) * columns + x] : 0;
    };
    for (int y = 0; y < tileCells; ++y)
        for (int x = 0; x < tileCells; ++x) {
            const int column = tileX * tileCells + x;
            const int row = tileY * tileCells + y;
            const int index = y * tileCells + x;
            const std::uint8_t area = areaOf(column, row);
            const bool isCovered = area != 0 && covered[static_cast<std::size_t>(row) * columns + column] != 0;
            layer->areas[index] = isCovered ? 0 : area;
            layer->links[index] = 0;
            // Links between cells ignore holes, so that a neighbouring tile stays valid when a hole at its edge
            // changes.
            for (int side = 0; side < 4 && area != 0; ++side) {
                const int nextX = x + stepX[side];
                const int nextY = y + stepY[side];
                if (areaOf(column + stepX[side], row + stepY[side]) == 0)
                    continue;
                const bool inside = nextX >= 0 && nextY >= 0 && nextX < tileCells && nextY < tileCells;
                layer->links[index] |= static_cast<unsigned char>(1 << (inside ? side : side + 4));
            }
        }

    const Vec2 min = place.min + Vec2{static_cast<float>(tileX), static_cast<float>(tileY)} * tileSize;
    dtTileCacheLayerHeader& header = layer->header;
    header.tx = tileX;
    header.ty = tileY;
    header.width = header.height = tileCells;
    header.maxx = header.maxy = tileCells - 1;
    dtTileCacheLayer cells{
        &header, 0, layer->heights.data(), layer->areas.data(), layer->links.data(), layer->regions.data()};

    Scratch& scratch = layer->scratch;
    scratch.reset();
    dtTileCacheContourSet* contours = dtAllocTileCacheContourSet(&scratch);
    dtTileCachePolyMesh* polygons = dtAllocTileCachePolyMesh(&scratch);
    if (dtStatusFailed(dtBuildTileCacheRegions(&scratch, cells, 1)) ||
        dtStatusFailed(dtBuildTileCacheContours(&scratch, cells, 1, bendError, *contours)) ||
        dtStatusFailed(dtBuildTileCachePolyMesh(&scratch, *contours, *polygons)))
        throw Error("The ground is too ragged for a mesh.");
    if (polygons->npolys == 0)
        return;
    for (int i = 0; i < polygons->npolys; ++i)
        polygons->flags[i] = static_cast<unsigned short>(1 << (polygons->areas[i] - 1));

    dtNavMeshCreateParams params{};
    params.verts = polygons->verts;
    params.vertCount = polygons->nverts;
    params.polys = polygons->polys;
    params.polyAreas = polygons->areas;
    params.polyFlags = polygons->flags;
    params.polyCount = polygons->npolys;
    params.nvp = DT_VERTS_PER_POLYGON;
    params.walkableHeight = params.walkableClimb = 1;
    params.tileX = tileX;
    params.tileY = tileY;
    params.cs = cell;
    params.ch = cell;
    params.bmin[0] = min.x;
    params.bmin[2] = min.y;
    params.bmax[0] = min.x + tileSize;
    params.bmax[1] = 1;
    params.bmax[2] = min.y + tileSize;
    unsigned char* data = nullptr;
    int size = 0;
    if (!dtCreateNavMeshData(&params, &data, &size) ||
        dtStatusFailed(mesh->addTile(data, size, DT_TILE_FREE_DATA, 0, nullptr))) {
        dtFree(data);
        throw Error("No room for another tile of the ground.");
    }
}

}  // namespace engine
