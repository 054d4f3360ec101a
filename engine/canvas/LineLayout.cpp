/*
 * Places children one after the other in a row or a column. Both axes share the same code:
 * `Measure` adds up the wishes along the line or takes the largest across it, and `Arrange`
 * divides the real size using the stored `extent`. Each axis must therefore be measured before it
 * is arranged, and the width comes first because a child's wanted height can depend on it, as with
 * wrapped text.
 */
#include "engine/canvas/LineLayout.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"

namespace engine {

namespace {

float Along(Vec2 size, int axis) { return axis == 0 ? size.x : size.y; }

}  // namespace

void LineLayout::Describe(Archive& archive) {
    LayoutGroup::Describe(archive);
    archive("vertical", vertical)("reverse", reverse)("spacing", spacing)("sizeWidth", sizeWidth)(
        "sizeHeight", sizeHeight)("spreadWidth", spreadWidth)("spreadHeight", spreadHeight);
}

bool LineLayout::AsksForLayout() {
    const std::tuple now(vertical, reverse, spacing, sizeWidth, sizeHeight, spreadWidth, spreadHeight);
    const bool asks = LayoutGroup::AsksForLayout();
    return std::exchange(seen, now) != now || asks;
}

void LineLayout::MeasureWidth() {
    // Fills `children`, which `Measure` reads and the later steps reuse.
    LayoutGroup::MeasureWidth();
    Measure(0);
}
void LineLayout::ArrangeWidth() { Arrange(0); }
void LineLayout::MeasureHeight() { Measure(1); }
void LineLayout::ArrangeHeight() { Arrange(1); }

// A child that keeps its own size has equal min and preferred sizes, so it can't be squeezed. The
// cast replaces just the `Extent` part and leaves `own` intact.
LineLayout::Wish LineLayout::WishOf(const UiRect& child, int axis) const {
    Wish wish;
    wish.own = Along(child.Size(), axis);
    if (Sizes(axis))
        static_cast<Extent&>(wish) = Wanted(child, axis);
    else
        wish.min = wish.preferred = wish.own;
    return wish;
}

void LineLayout::Measure(int axis) {
    Extent all;
    for (const UiRect* child : children) {
        const Wish wish = WishOf(*child, axis);
        if (IsAlong(axis)) {
            all.min += wish.min;
            all.preferred += wish.preferred;
            all.flexible += wish.flexible;
        } else {
            all.min = std::max(all.min, wish.min);
            all.preferred = std::max(all.preferred, wish.preferred);
            all.flexible = std::max(all.flexible, wish.flexible);
        }
    }
    // A spreading group counts as flexible itself, so that a group around it can give it free
    // space.
    if (Spreads(axis) && all.flexible <= 0 && !children.empty())
        all.flexible = 1;
    // The check for an empty list also keeps the unsigned `size() - 1` from wrapping to a huge
    // number.
    const float gaps = IsAlong(axis) && !children.empty() ? spacing * static_cast<float>(children.size() - 1) : 0;
    all.min += PaddingOf(axis) + gaps;
    all.preferred += PaddingOf(axis) + gaps;
    extent[axis] = all;
}

void LineLayout::Arrange(int axis) {
    if (IsAlong(axis))
        ArrangeAlong(axis);
    else
        ArrangeAcross(axis);
}

void LineLayout::ArrangeAlong(int axis) {
    const int count = static_cast<int>(children.size());
    float flexible = 0;
    for (const UiRect* child : children)
        flexible += WishOf(*child, axis).flexible;
    const bool equally = Spreads(axis) && flexible <= 0;
    if (equally)
        flexible = static_cast<float>(count);

    const Extent& all = extent[axis];
    const float space = Along(Rect()->Size(), axis);
    // With a min of 100, a preferred size of 200 and a space of 150, this is 0.5: each child gets
    // the middle between its two sizes. Equal sums would divide by zero, hence the check.
    const float more = all.preferred > all.min ? std::clamp((space - all.min) / (all.preferred - all.min), 0.0f, 1.0f)
                                               : 1;  // 0: the children get their min size; 1: their preferred size
    // Space beyond the preferred size goes to the children by flexibility: 200 left over for 1 and
    // 3 gives 50 and 150.
    const float rest = std::max(space - all.preferred, 0.0f);
    // If the line is filled or too long, the whole inner space is passed as required, so that
    // alignment adds nothing and the line starts at the padding.
    const bool filled = flexible > 0 || rest <= 0;
    float offset = StartOffset(axis, (filled ? space : all.preferred) - PaddingOf(axis));
    for (int i = 0; i < count; ++i) {
        UiRect& child = *children[reverse ? count - 1 - i : i];
        const Wish wish = WishOf(child, axis);
        float size = Mix(wish.min, wish.preferred, more);
        if (flexible > 0)
            size += rest * (equally ? 1 : wish.flexible) / flexible;
        // A child with its own size is aligned inside its slot: 60 in a slot of 100, centred,
        // moves by 20. The next offset still counts the whole slot.
        if (Sizes(axis))
            Place(child, axis, offset, size);
        else
            Place(child, axis, offset + (size - wish.own) * AlignShare(axis), wish.own);
        offset += size + spacing;
    }
}

void LineLayout::ArrangeAcross(int axis) {
    const float inside = Along(Rect()->Size(), axis) - PaddingOf(axis);
    for (UiRect* child : children) {
        const Wish wish = WishOf(*child, axis);
        float size = wish.own;
        if (Sizes(axis)) {
            const bool fills = wish.flexible > 0 || Spreads(axis);
            // The min size wins even over the available space: a min of 120 stays 120 in a space
            // of 100.
            size = std::max(wish.min, fills ? inside : std::min(wish.preferred, inside));
        }
        Place(*child, axis, StartOffset(axis, size), size);
    }
}

}  // namespace engine
