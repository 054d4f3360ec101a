#pragma once

#include "framework/uikit/lists/InfiniteAdapter.h"

namespace framework {
class Rows;

// Gives an infinite list the rows of a Rows. Those of a grid come line by line.
class RowsAdapter : public InfiniteAdapter {
public:
    explicit RowsAdapter(Rows& rows);

    int Lines() const;
    bool AreEven() const { return even; }  // all as high, or as wide

    bool IsValidIndex(int index) const override { return index >= 0 && index < Lines(); }
    void BindItem(engine::Object& item, int index, int type) override;
    engine::Object* InstantiateTemplate(const engine::Object& source) override;

private:
    Rows& rows;
    bool even = true;
    int perLine = 0;  // of a grid; 0: each row is a line
};

}  // namespace framework
