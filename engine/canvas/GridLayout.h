#pragma once

#include <tuple>

#include "engine/canvas/LayoutGroup.h"

namespace engine {

class GridLayout : public LayoutGroup {
public:
    enum class Corner { UpperLeft, UpperRight, LowerLeft, LowerRight };
    enum class Rule { Flexible, Columns, Rows };

    void Describe(Archive& archive) override;

    Vec2 cell{100, 100}, spacing;
    bool vertical = false;  // true: fills one column after the other, not one row after the other
    Corner corner = Corner::UpperLeft;
    Rule rule = Rule::Flexible;
    int count = 2;

    bool AsksForLayout() override;
    void MeasureWidth() override;
    void ArrangeWidth() override;
    void MeasureHeight() override;
    void ArrangeHeight() override;

protected:
    // True: a last line that is shorter than the others is aligned on its own.
    virtual bool AlignsLastLine() const { return false; }

private:
    struct Lines {
        int columns = 1, rows = 1;
    };

    Lines LinesFor(Vec2 size) const;
    int Fitting(float size, int axis) const;
    void Ask(int axis, int least, int preferred);

    std::tuple<float, float, float, float, bool, Corner, Rule, int> seen;
};

}  // namespace engine
