#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/canvas/Extent.h"
#include "engine/canvas/UiPart.h"
#include "engine/text/Align.h"

namespace engine {

class LayoutGroup : public UiPart {
public:
    struct Padding {
        int left = 0, right = 0, top = 0, bottom = 0;

        void Describe(Archive& archive);
        bool operator==(const Padding&) const = default;
    };

    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;

    Padding padding;
    Align align = Align::UpperLeft;
    Extent extent[2];  // the requested width and height, with padding

    // Identifies the present children and their order; if either changes, so does the number.
    std::uint64_t ChildrenNow() const;
    bool AsksForLayout() override;  // derived groups must also check their own fields

    virtual void MeasureWidth();  // fills `children`, but sets no `extent`
    virtual void ArrangeWidth() = 0;
    virtual void MeasureHeight() = 0;
    virtual void ArrangeHeight() = 0;

protected:
    float StartOffset(int axis, float required) const;
    void Place(UiRect& child, int axis, float offset, float size);  // `offset` begins at the left or the upper edge
    float PaddingOf(int axis) const;
    float AlignShare(int axis) const;  // share of the free space that lies before the content: 0, 0.5 or 1

    static UiRect* Arranged(const Object& child);

    // The active children, except for those with `ignoreLayout`. A derived group may change their order.
    std::vector<UiRect*> children;

private:
    Padding seenPadding;
    Align seenAlign = Align::UpperLeft;
};

}  // namespace engine
