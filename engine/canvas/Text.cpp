/*
 * Lays out a text and keeps the results until text, style or area change. One layout is unwrapped
 * and independent of the area; the other is placed in the area and drawn. `Refresh` must run
 * before either is used, as it drops both when they are out of date.
 */
#include "engine/canvas/Text.h"

#include <utility>

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"
#include "engine/picture/Mesh.h"
#include "engine/text/GlyphPages.h"

namespace engine {

namespace {

void Shift(TextLayout& layout, Vec2 by) {
    for (auto& box : layout.boxes)
        for (Vec2& corner : box)
            corner += by;
    for (TextLayout::Glyph& glyph : layout.glyphs)
        glyph.place += by;
}

}  // namespace

void Text::Describe(Archive& archive) {
    Graphic::Describe(archive);
    archive("text", text)("style", style);
}

void Text::Refresh() const {
    if (text == laidText && style == laidStyle)
        return;
    laidText = text;
    laidStyle = style;
    ++version;
    unwrapped.reset();
    layout.reset();
    // Matches no width, since `Preferred` only looks up widths above 0.
    heightFor = -1;
}

const TextLayout& Text::Unwrapped() const {
    if (!unwrapped)
        unwrapped = LayOut(text, style, {});
    return *unwrapped;
}

bool Text::FitsUnwrapped(Vec2 space) const {
    // An automatic size depends on the space, so the unwrapped layout can't stand in for it.
    if (style.autoSizeMax > 0)
        return false;
    const TextLayout& line = Unwrapped();
    return line.lines <= 1 && line.size.x <= space.x && line.size.y <= space.y;
}

Vec2 Text::Preferred() const {
    Refresh();
    const Vec2 free = Unwrapped().size;
    const float width = Area().size.x;
    if (!style.wrap || width <= 0 || free.x <= width)
        return free;
    if (heightFor != width) {
        heightFor = width;
        height = LayOut(text, style, {width, 0}).size.y;
    }
    // The width stays the unwrapped one, so that a narrow text still asks for its full line: 300
    // wanted at a width of 200 returns 300 and the height wrapped at 200.
    return {free.x, height};
}

const TextLayout& Text::Layout() const {
    Refresh();
    const Box area = Area();
    if (layout && layoutArea == area)
        return *layout;
    layoutArea = area;
    if (FitsUnwrapped(area.size)) {
        // A copy, because `Shift` moves it while the unwrapped layout must stay at its origin for
        // other areas.
        layout = Unwrapped();
        const Vec2 free = area.size - layout->size;
        // y points up, so text aligned to the top gets all the free height below it.
        Shift(*layout, area.min + free * Vec2{ShareFromLeft(style.align), 1 - ShareFromTop(style.align)});
    } else {
        layout = LayOut(text, style, area.size);
        Shift(*layout, area.min);
    }
    return *layout;
}

Extent Text::Natural(int axis) const {
    const Vec2 preferred = Preferred();
    return {.preferred = axis == 0 ? preferred.x : preferred.y};
}

void Text::Build(std::vector<Mesh>& out) const {
    GlyphPages::Get().Draw(Layout(), style, Color(), {}, PixelsPerUnit(), out);
}

Graphic::Change Text::Look() {
    Refresh();
    // Compares versions, not texts, because `Natural` or `Build` may already have called `Refresh`
    // for the same change.
    return std::exchange(seenVersion, version) == version ? Change::None : Change::Size;
}

}  // namespace engine
