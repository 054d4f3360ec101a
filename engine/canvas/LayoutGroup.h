#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/canvas/Extent.h"
#include "engine/canvas/UiPart.h"
#include "engine/text/Align.h"

namespace engine {

// Places the children of its object.
class LayoutGroup : public UiPart {
public:
    struct Padding {
        int left = 0, right = 0, top = 0, bottom = 0;  // may be negative

        void Describe(Archive& archive);
        bool operator==(const Padding&) const = default;
    };

    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;

    Padding padding;
    Align align = Align::UpperLeft;
    Extent extent[2];  // what the group asks for, padding included: 0 = width, 1 = height

    std::uint64_t ChildrenNow() const;  // who would be in `children`: another number for others or another order
    bool AsksForLayout() override;      // derived groups add their own fields

    virtual void MeasureWidth();  // refills `children`; derived groups then set extent[0]
    virtual void ArrangeWidth() = 0;
    virtual void MeasureHeight() = 0;
    virtual void ArrangeHeight() = 0;

protected:
    float StartOffset(int axis, float required) const;  // from the left or the top, by `align` inside the padding
    void Place(UiRect& child, int axis, float offset, float size);  // pins the child to the upper left corner
    float PaddingOf(int axis) const;                                // of both sides
    float AlignShare(int axis) const;                               // 0, 0.5 or 1 of the free space lies before

    static UiRect* Arranged(const Object& child);  // none for those that take no place

    std::vector<UiRect*> children;  // active, not ignored, in order; a derived group may reorder them

private:
    Padding seenPadding;
    Align seenAlign = Align::UpperLeft;
};

}  // namespace engine
