#include "engine/map/SoftSight.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/map/SightGrid.h"
#include "engine/objects/Object.h"

namespace engine {

SoftSight SoftSight::Around(const SightGrid& grid, Vec2 world) {
    const std::vector<SightGrid::Cell>& cells = grid.Cells();
    if (cells.empty() || cells.size() != static_cast<std::size_t>(grid.columns) * grid.rows)
        return {1, 0, 0};
    const Vec2 from = world - Vec2(grid.Owner()->Position());
    const float x = from.x / grid.size.x * static_cast<float>(grid.columns) - 0.5f;
    const float y = from.y / grid.size.y * static_cast<float>(grid.rows) - 0.5f;
    const float column = std::floor(x + 0.5f), row = std::floor(y + 0.5f);
    // A quadratic curve over three cells each way: rounder than straight lines from middle to middle.
    const auto shares = [](float beside) {
        const float before = 0.5f - beside, after = 0.5f + beside;
        return std::array<float, 3>{before * before / 2, 0.75f - beside * beside, after * after / 2};
    };
    const std::array<float, 3> across = shares(x - column), upward = shares(y - row);
    // What lies beyond the edge is like the cell beside it.
    const auto place = [](float at, int count) {
        return static_cast<std::size_t>(std::clamp(at, 0.0f, static_cast<float>(count - 1)));
    };
    SoftSight sight;
    for (int i = 0; i < 9; ++i) {
        const float share = across[i % 3] * upward[i / 3];
        const std::size_t line = place(row + static_cast<float>(i / 3 - 1), grid.rows);
        switch (cells[line * grid.columns + place(column + static_cast<float>(i % 3 - 1), grid.columns)]) {
            case SightGrid::Cell::Unknown:
                sight.unknown += share;
                break;
            case SightGrid::Cell::Seen:
                sight.seen += share;
                break;
            case SightGrid::Cell::InSight:
                sight.inSight += share;
                break;
        }
    }
    return sight;
}

}  // namespace engine
