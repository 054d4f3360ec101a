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
    // Positions are counted in cells, from the middle of the first. Places outside the grid are like the cell at its
    // edge.
    const auto along = [](float share, int count) {
        return std::clamp(share * static_cast<float>(count) - 0.5f, -2.0f, static_cast<float>(count + 1));
    };
    const float x = along(from.x / grid.size.x, grid.columns), y = along(from.y / grid.size.y, grid.rows);
    const float column = std::floor(x + 0.5f), row = std::floor(y + 0.5f);
    // A quadratic curve over three cells in each direction gives rounder shapes than linear fading.
    const auto shares = [](float beside) {
        const float before = 0.5f - beside, after = 0.5f + beside;
        return std::array<float, 3>{before * before / 2, 0.75f - beside * beside, after * after / 2};
    };
    const std::array<float, 3> across = shares(x - column), upward = shares(y - row);
    const auto place = [](float middle, int beside, int count) {
        return static_cast<std::size_t>(std::clamp(static_cast<int>(middle) + beside, 0, count - 1));
    };
    std::array<float, 3> sums{};
    for (int i = 0; i < 3; ++i) {
        const SightGrid::Cell* line = &cells[place(row, i - 1, grid.rows) * grid.columns];
        for (int k = 0; k < 3; ++k)
            sums[static_cast<int>(line[place(column, k - 1, grid.columns)])] += across[k] * upward[i];
    }
    return {sums[0], sums[1], sums[2]};
}

}  // namespace engine
