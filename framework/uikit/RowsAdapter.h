#pragma once

#include "framework/uikit/lists/InfiniteAdapter.h"

namespace framework {
class Rows;

// An item is one row or, if the rows form a grid, one line of the grid.
class RowsAdapter : public InfiniteAdapter {
public:
    explicit RowsAdapter(Rows& rows);

    int Lines() const;
    bool AreEven() const { return even; }  // true: all lines have the same size

    bool IsValidIndex(int index) const override { return index >= 0 && index < Lines(); }
    void BindItem(engine::Object& item, int index, int type) override;
    engine::Object* InstantiateTemplate(const engine::Object& source) override;

private:
    Rows& rows;
    bool even = true;
    int perLine = 0;  // the number of cells in a grid's line; 0: it isn't a grid
};

}  // namespace framework
