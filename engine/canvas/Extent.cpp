/*
 * Computes the layout of a subtree, first all widths and then all heights, because a height may
 * depend on the final width. For each axis, Measure works from the children up, so that a group
 * can add up their wishes, and Arrange from the parent down, so that each group has its final size
 * before its children are handled. Wanted combines the wishes of a single element from its
 * graphic, layout group and LayoutItem.
 */
#include "engine/canvas/Extent.h"

#include <algorithm>

#include "engine/canvas/AspectFitter.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"

namespace engine {

class LayoutRun {
public:
    static void Measure(UiRect& rect, int axis) {
        EachChild(rect, axis, &Measure);
        const UiParts parts = rect.Parts();
        if (IsOn(parts.layout)) {
            if (axis == 0) {
                // CanvasTree::FindChanges compares this with the current children and asks for a
                // new layout if they differ.
                rect.laidChildren = parts.layout->ChildrenNow();
                parts.layout->MeasureWidth();
            } else {
                parts.layout->MeasureHeight();
            }
        }
        Fit(rect, axis);  // sets the size already here, because a layout group above may need it
    }

    static void Arrange(UiRect& rect, int axis) {
        // Needed again, because a group above may have changed the size since Measure.
        Fit(rect, axis);
        const UiParts parts = rect.Parts();
        if (IsOn(parts.layout)) {
            if (axis == 0)
                parts.layout->ArrangeWidth();
            else
                parts.layout->ArrangeHeight();
        }
        if (axis == 0)
            // If the height changes the width later, the canvas notices the difference and updates the layout again.
            rect.laidSize.x = rect.Size().x;
        else
            rect.laidSize.y = rect.Size().y;
        EachChild(rect, axis, &Arrange);
        // Both axes are done now, so CanvasTree::LayOut can skip this rect if it is also in its
        // list.
        if (axis == 1)
            rect.asksForLayout = false;
    }

private:
    static void Fit(UiRect& rect, int axis) {
        const UiParts& parts = rect.Parts();
        if (IsOn(parts.fitter))
            parts.fitter->Apply(rect, axis);
        // After the fitter, so that the aspect part works with the fitted size.
        if (IsOn(parts.aspect))
            parts.aspect->Apply(rect);
    }

    static void EachChild(const UiRect& rect, int axis, void (*call)(UiRect&, int)) {
        const std::vector<Object*>& children = rect.Owner()->Children();
        // An index, so that a layout group may add children.
        for (std::size_t i = 0; i < children.size(); ++i)
            if (const Object* child = children[i]; child->IsActiveSelf() && !child->IsEnding())
                if (UiRect* below = UiRect::Of(*child))
                    call(*below, axis);
    }
};

Extent Wanted(const UiRect& rect, int axis) {
    const UiParts& parts = rect.Parts();
    Extent wanted;
    if (IsOn(parts.graphic))
        wanted = parts.graphic->Natural(axis);
    if (IsOn(parts.layout)) {
        const Extent& group = parts.layout->extent[axis];
        // The larger wish counts: an image of 100 and a group of 120 give 120.
        wanted.min = std::max(wanted.min, group.min);
        wanted.preferred = std::max(wanted.preferred, group.preferred);
        wanted.flexible = std::max(wanted.flexible, group.flexible);
    }
    if (IsOn(parts.item)) {
        const LayoutItem& item = *parts.item;
        // A negative value means "not set". A 0 does count, and replaces a natural width of 100
        // with 0.
        const auto set = [](float& wish, float own) {
            if (own >= 0)
                wish = own;
        };
        set(wanted.min, axis == 0 ? item.minWidth : item.minHeight);
        set(wanted.preferred, axis == 0 ? item.preferredWidth : item.preferredHeight);
        set(wanted.flexible, axis == 0 ? item.flexibleWidth : item.flexibleHeight);
    }
    // A minimum of 50 raises a preferred size of 30 to 50.
    wanted.preferred = std::max(wanted.preferred, wanted.min);
    return wanted;
}

void RebuildNow(UiRect& rect) {
    for (const int axis : {0, 1}) {
        LayoutRun::Measure(rect, axis);
        LayoutRun::Arrange(rect, axis);
    }
}

}  // namespace engine
