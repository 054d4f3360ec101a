/*
 * Holds what layout groups share: choosing the children, noticing changes and converting offsets
 * into rect positions. `MeasureWidth` must run before the other three steps, since it fills the
 * list of children they work on.
 */
#include "engine/canvas/LayoutGroup.h"

#include "engine/base/Archive.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"

namespace engine {

void LayoutGroup::Padding::Describe(Archive& archive) {
    archive("left", left)("right", right)("top", top)("bottom", bottom);
}

void LayoutGroup::Describe(Archive& archive) { archive("padding", padding)("align", align); }

// The first group to join stays; later ones change nothing.
void LayoutGroup::Join(UiParts& parts) {
    if (!parts.layout)
        parts.layout = this;
}

bool LayoutGroup::AsksForLayout() {
    if (padding == seenPadding && align == seenAlign)
        return false;
    seenPadding = padding;
    seenAlign = align;
    return true;
}

// An item's `ignoreLayout` counts only while that item is on.
UiRect* LayoutGroup::Arranged(const Object& child) {
    if (!child.IsActiveSelf() || child.IsEnding())
        return nullptr;
    UiRect* rect = UiRect::Of(child);
    const LayoutItem* item = rect ? rect->Parts().item : nullptr;
    return IsOn(item) && item->ignoreLayout ? nullptr : rect;
}

void LayoutGroup::MeasureWidth() {
    children.clear();
    for (const Object* child : Owner()->Children())
        if (UiRect* rect = Arranged(*child))
            children.push_back(rect);
}

std::uint64_t LayoutGroup::ChildrenNow() const {
    std::uint64_t all = 1;
    // Multiplying after each id makes the order count; a plain xor would give the same number for
    // swapped children. The product may wrap, which is defined for unsigned numbers.
    for (const Object* child : Owner()->Children())
        if (Arranged(*child))
            all = (all ^ child->Id()) * 0x9E3779B97F4A7C15;
    return all;
}

float LayoutGroup::PaddingOf(int axis) const {
    return static_cast<float>(axis == 0 ? padding.left : padding.top) +
           static_cast<float>(axis == 0 ? padding.right : padding.bottom);
}

float LayoutGroup::AlignShare(int axis) const { return axis == 0 ? ShareFromLeft(align) : ShareFromTop(align); }

float LayoutGroup::StartOffset(int axis, float required) const {
    const Vec2 size = Rect()->Size();
    // Can be negative: content of 140 in a space of 100, centred, starts at -20 and sticks out
    // equally on both sides.
    const float free = (axis == 0 ? size.x : size.y) - PaddingOf(axis) - required;
    return static_cast<float>(axis == 0 ? padding.left : padding.top) + free * AlignShare(axis);
}

void LayoutGroup::Place(UiRect& child, int axis, float offset, float size) {
    if (axis == 0) {
        child.anchorMin.x = child.anchorMax.x = 0;
        child.sizeDelta.x = size;
        child.position.x = offset + size * child.pivot.x;
    } else {
        // y points up from the upper edge, so offsets become negative: offset 10, height 40 and
        // pivot 0.5 give -10 - 20 = -30.
        child.anchorMin.y = child.anchorMax.y = 1;
        child.sizeDelta.y = size;
        child.position.y = -offset - size * (1 - child.pivot.y);
    }
}

}  // namespace engine
