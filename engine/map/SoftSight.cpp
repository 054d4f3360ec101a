#include "engine/map/SoftSight.h"

#include <algorithm>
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
    const float left = std::floor(x), bottom = std::floor(y);
    SoftSight sight;
    for (int i = 0; i < 4; ++i) {
        const float column = left + static_cast<float>(i & 1), row = bottom + static_cast<float>(i >> 1);
        const float share = (1 - std::abs(x - column)) * (1 - std::abs(y - row));
        // What lies beyond the edge is like the cell beside it.
        const auto place = [](float at, int count) {
            return static_cast<std::size_t>(std::clamp(at, 0.0f, static_cast<float>(count - 1)));
        };
        switch (cells[place(row, grid.rows) * grid.columns + place(column, grid.columns)]) {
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
