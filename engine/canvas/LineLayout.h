#pragma once

#include <tuple>

#include "engine/canvas/LayoutGroup.h"

namespace engine {

class LineLayout : public LayoutGroup {
public:
    void Describe(Archive& archive) override;

    bool vertical = false, reverse = false;
    float spacing = 0;
    // True: the layout sets the size of the children. False: they keep their own.
    bool sizeWidth = true, sizeHeight = true;
    // True: the children share the free space even if none of them is flexible.
    bool spreadWidth = false, spreadHeight = false;

    bool AsksForLayout() override;
    void MeasureWidth() override;
    void ArrangeWidth() override;
    void MeasureHeight() override;
    void ArrangeHeight() override;

private:
    struct Wish : Extent {
        float own = 0;
    };

    bool Sizes(int axis) const { return axis == 0 ? sizeWidth : sizeHeight; }
    bool Spreads(int axis) const { return axis == 0 ? spreadWidth : spreadHeight; }
    bool IsAlong(int axis) const { return vertical == (axis == 1); }
    Wish WishOf(const UiRect& child, int axis) const;
    void Measure(int axis);
    void Arrange(int axis);
    void ArrangeAlong(int axis);
    void ArrangeAcross(int axis);

    std::tuple<bool, bool, float, bool, bool, bool, bool> seen;
};

}  // namespace engine
