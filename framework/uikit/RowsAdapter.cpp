#include "framework/uikit/RowsAdapter.h"

#include <algorithm>

#include "engine/canvas/GridLayout.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Template.h"
#include "framework/uikit/Rows.h"

namespace framework {

using engine::Object;
using engine::UiRect;

RowsAdapter::RowsAdapter(Rows& rows) : rows(rows) {
    const Object& list = *rows.Owner();
    even = !rows.sample->Root().Get<engine::SizeFitter>();
    const auto* grid = list.Get<engine::GridLayout>();
    if (!grid)
        return;
    const float width = UiRect::Of(list)->Size().x - static_cast<float>(grid->padding.left + grid->padding.right);
    const int fitting = static_cast<int>((width + grid->spacing.x) / (grid->cell.x + grid->spacing.x) + 0.001f);
    perLine = std::max(grid->rule == engine::GridLayout::Rule::Columns ? grid->count : fitting, 1);
}

int RowsAdapter::Lines() const {
    const int count = static_cast<int>(rows.count);
    return perLine == 0 ? count : (count + perLine - 1) / perLine;
}

void RowsAdapter::BindItem(Object& item, int index, int) {
    if (perLine == 0)
        return rows.WriteRow(item, static_cast<std::size_t>(index));
    const engine::Align align = rows.Owner()->Get<engine::GridLayout>()->align;
    item.Get<engine::LineLayout>()->align = Lines() == 1 ? align : engine::Align::Left;
    std::size_t record = static_cast<std::size_t>(index * perLine);
    for (Object* cell : item.Children()) {
        cell->SetActive(record < rows.count);
        if (record < rows.count)
            rows.WriteRow(*cell, record);
        ++record;
    }
}

Object* RowsAdapter::InstantiateTemplate(const Object&) {
    Object* list = rows.Owner();
    if (perLine == 0)
        return rows.AddRow(list);
    const auto& grid = *list->Get<engine::GridLayout>();
    Object* line = engine::NewObject("Line", list);
    line->Add<UiRect>()->sizeDelta = {(grid.cell.x + grid.spacing.x) * static_cast<float>(perLine) - grid.spacing.x,
                                      grid.cell.y};
    auto* layout = line->Add<engine::LineLayout>();
    layout->spacing = grid.spacing.x;
    layout->sizeWidth = layout->sizeHeight = false;
    for (int i = 0; i < perLine; ++i)
        UiRect::Of(*rows.AddRow(line))->SetSize(grid.cell);
    return line;
}

}  // namespace framework
