/*
 * Applies the insets of the selected sides to a rect, a layout group or a layout item. The
 * UpdatePaddings overrides take the insets from Wanted and add them to the values already there,
 * so the layout set in the scene is kept. The factor `inward` is 1 to move away from the screen's
 * edges and -1 to move towards them.
 */
#include "framework/uikit/scaling/SafeAreaSides.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"

namespace framework {

void SafeAreaSidedElement::Describe(engine::Archive& archive) {
    SafeAreaElement::Describe(archive);
    archive("sides", sides);
}

SafeAreaSidedElement::Insets SafeAreaSidedElement::Wanted() const {
    const auto on = [this](SafeAreaSide side, float inset) {
        return std::find(sides.begin(), sides.end(), side) != sides.end() ? inset : 0;
    };
    return {on(SafeAreaSide::Left, LeftOffset()), on(SafeAreaSide::Right, RightOffset()),
            on(SafeAreaSide::Top, TopOffset()), on(SafeAreaSide::Bottom, BottomOffset())};
}

void SafeAreaSidedElement::MoveEdges(float inward) {
    const Insets insets = Wanted();
    engine::UiRect& rect = Rect();
    // The lower left corner moves by plus the insets and the upper right one by minus, so the rect
    // shrinks. With a left inset of 20, an OffsetMin x of 5 becomes 25, or -15 if inward is -1.
    rect.SetOffsetMin(rect.OffsetMin() + engine::Vec2{insets.left, insets.bottom} * inward);
    rect.SetOffsetMax(rect.OffsetMax() - engine::Vec2{insets.right, insets.top} * inward);
}

void SafeAreaSidedElement::MoveBy(float inward) {
    const Insets insets = Wanted();
    // Opposite insets cancel out: 16 on both left and right leave x unchanged, while 16 on the
    // left alone moves the element 16 to the right.
    Rect().position += engine::Vec2{insets.left - insets.right, insets.bottom - insets.top} * inward;
}

void SafeAreaSidedElement::Pad(float inward) {
    auto* group = Owner()->Get<engine::LayoutGroup>();
    if (!group)
        return;
    const Insets insets = Wanted();
    // The inset is cut to a whole number before the sign is applied, so 13.7 gives 13 or -13 and
    // opposite paddings match exactly. `inward` has to be whole too, as 0.5 would become 0.
    const auto whole = [inward](float inset) { return static_cast<int>(inset) * static_cast<int>(inward); };
    group->padding.left += whole(insets.left);
    group->padding.right += whole(insets.right);
    group->padding.top += whole(insets.top);
    group->padding.bottom += whole(insets.bottom);
}

void SafeAreaSize::UpdatePaddings() {
    const Insets insets = Wanted();
    Rect().sizeDelta += {insets.left + insets.right, insets.top + insets.bottom};
}

void SafeAreaLayoutElementSize::UpdatePaddings() {
    auto* item = Owner()->Get<engine::LayoutItem>();
    if (!item)
        return;
    const Insets insets = Wanted();
    // A negative minimum counts as 0; otherwise -1 with two insets of 10 would give 19 instead of
    // 20.
    item->minWidth = std::max(item->minWidth, 0.0f) + insets.left + insets.right;
    item->minHeight = std::max(item->minHeight, 0.0f) + insets.top + insets.bottom;
}

}  // namespace framework
