/*
 * Lays out children as a grid of equal cells. The width and height requests come from the number
 * of children and `rule`; without a fixed number of rows or columns, the height request reads the
 * rect's present width, so the width has to be settled first. `ArrangeHeight` then gives the cells
 * their final places on both axes, because the number of columns can depend on the height.
 */
#include "engine/canvas/GridLayout.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"

namespace engine {

namespace {

// Rounds up, so 7 items with 3 per line need 2 + 1 = 3 lines. `perLine` must be positive.
int LinesOf(int items, int perLine) { return items / perLine + (items % perLine > 0); }

}  // namespace

void GridLayout::Describe(Archive& archive) {
    LayoutGroup::Describe(archive);
    archive("cell", cell)("spacing", spacing)("vertical", vertical)("corner", corner)("rule", rule)("count", count);
}

// n cells have n - 1 gaps: 3 cells of 100 with a spacing of 10 take 110 * 3 - 10 = 320, plus
// padding. No cells leave the padding alone.
void GridLayout::Ask(int axis, int least, int preferred) {
    const float one = axis == 0 ? cell.x : cell.y, gap = axis == 0 ? spacing.x : spacing.y;
    const auto length = [&](int cells) {
        return PaddingOf(axis) + (cells > 0 ? (one + gap) * static_cast<float>(cells) - gap : 0);
    };
    extent[axis] = {length(least), length(preferred), 0};
}

// The last cell needs no gap, so one gap is added to the size before dividing: (320 + 10) / 110
// gives 3 cells of 100 with a spacing of 10.
int GridLayout::Fitting(float size, int axis) const {
    const float one = axis == 0 ? cell.x : cell.y, gap = axis == 0 ? spacing.x : spacing.y;
    if (one + gap <= 0)
        return static_cast<int>(children.size());
    constexpr float tolerance = 0.001f;  // rounding errors could cost a whole cell
    const float cells = (size - PaddingOf(axis) + gap + tolerance) / (one + gap);
    // The limit of 1e6 comes before the cast, since converting a float that is too large for an
    // int is undefined.
    return std::clamp(static_cast<int>(std::min(cells, 1e6f)), 1, std::max<int>(1, children.size()));
}

bool GridLayout::AsksForLayout() {
    const std::tuple now(cell.x, cell.y, spacing.x, spacing.y, vertical, corner, rule, count);
    // Called before the `||` below, which could otherwise skip it and leave the base class with
    // old remembered values.
    const bool asks = LayoutGroup::AsksForLayout();
    return std::exchange(seen, now) != now || asks;
}

// Flexible grids ask for at least one column and prefer a roughly square shape: 10 children give a
// root of 3.16, hence 4 columns.
void GridLayout::MeasureWidth() {
    LayoutGroup::MeasureWidth();
    const int items = static_cast<int>(children.size()), fixed = std::max(count, 1);
    if (items == 0)
        Ask(0, 0, 0);
    else if (rule == Rule::Columns)
        Ask(0, fixed, fixed);
    else if (rule == Rule::Rows)
        Ask(0, LinesOf(items, fixed), LinesOf(items, fixed));
    else
        Ask(0, 1, static_cast<int>(std::ceil(std::sqrt(static_cast<float>(items)))));
}

// The flexible rule counts the columns that fit into the width the rect has now, even if
// `vertical` is set.
void GridLayout::MeasureHeight() {
    const int items = static_cast<int>(children.size()), fixed = std::max(count, 1);
    int rows = 0;
    if (items > 0 && rule == Rule::Rows)
        rows = fixed;
    else if (items > 0)
        rows = LinesOf(items, rule == Rule::Columns ? fixed : Fitting(Rect()->Size().x, 0));
    Ask(1, rows, rows);
}

// A fixed count is cut to the number of children, so 2 children under a rule of 3 columns are
// aligned as 2 columns, with no empty third.
GridLayout::Lines GridLayout::LinesFor(Vec2 size) const {
    const int items = std::max<int>(1, children.size()), fixed = std::max(count, 1);
    switch (rule) {
        case Rule::Columns:
            return {std::min(fixed, items), LinesOf(items, fixed)};
        case Rule::Rows:
            return {LinesOf(items, fixed), std::min(fixed, items)};
        case Rule::Flexible:
            break;
    }
    if (vertical) {
        const int rows = Fitting(size.y, 1);
        return {LinesOf(items, rows), rows};
    }
    const int columns = Fitting(size.x, 0);
    return {columns, LinesOf(items, columns)};
}

// The x offset is provisional and `ArrangeHeight` replaces it; the width is already final.
void GridLayout::ArrangeWidth() {
    for (UiRect* child : children)
        Place(*child, 0, static_cast<float>(padding.left), cell.x);
}

void GridLayout::ArrangeHeight() {
    const Lines lines = LinesFor(Rect()->Size());
    const int items = static_cast<int>(children.size());
    const Vec2 step = cell + spacing;
    const auto startOf = [&](int columns, int rows) {
        return Vec2{StartOffset(0, step.x * static_cast<float>(columns) - spacing.x),
                    StartOffset(1, step.y * static_cast<float>(rows) - spacing.y)};
    };
    const Vec2 start = startOf(lines.columns, lines.rows);
    const int perLine = vertical ? lines.rows : lines.columns;
    // With 7 items and 3 per line, a separately aligned last line holds 1. Otherwise this is a
    // full line, which makes `withLast` equal to `lines`.
    const int inLast = items % perLine > 0 && AlignsLastLine() ? items % perLine : perLine;
    const Lines withLast{vertical ? lines.columns : inLast, vertical ? inLast : lines.rows};
    const Vec2 lastStart = startOf(withLast.columns, withLast.rows);
    const bool fromRight = corner == Corner::UpperRight || corner == Corner::LowerRight;
    const bool fromBottom = corner == Corner::LowerLeft || corner == Corner::LowerRight;
    for (int i = 0; i < items; ++i) {
        const bool isInLast = i >= items - inLast;
        const Lines& here = isInLast ? withLast : lines;
        const Vec2 from = isInLast ? lastStart : start;
        int column = vertical ? i / lines.rows : i % lines.columns;
        int row = vertical ? i % lines.rows : i / lines.columns;
        // Mirrors within the item's own line: column 0 of 3 becomes 2, but the single item of a
        // short last line stays at 0.
        if (fromRight)
            column = here.columns - 1 - column;
        if (fromBottom)
            row = here.rows - 1 - row;
        Place(*children[i], 0, from.x + step.x * static_cast<float>(column), cell.x);
        Place(*children[i], 1, from.y + step.y * static_cast<float>(row), cell.y);
    }
}

}  // namespace engine
