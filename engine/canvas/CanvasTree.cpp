/*
 * Turns the objects below a root canvas into flat lists of items, canvases and shifts, by a walk
 * from parent to child in each Gather. The walk overwrites the lists of the last round in place
 * and raises `version` where something differs, so an equal version means equal lists. On the way
 * it notes which layouts are outdated and which widgets have a new group state. LayOut and
 * TellWidgets handle these after the walk. When LayOut returns true, another Gather is needed to
 * pick up the new sizes.
 */
#include "engine/canvas/CanvasTree.h"

#include <utility>

#include "engine/canvas/AspectFitter.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/canvas/UiRect.h"
#include "engine/data/Log.h"
#include "engine/objects/Object.h"

namespace engine {

void CanvasTree::Gather() {
    itemCount = canvasCount = shiftCount = 0;
    // FindPlace recognizes a rect that was visited in the last Gather by `seen.round == round -
    // 1`.
    ++round;
    Object& object = *root.Owner();
    if (root.IsRoot() && object.IsActive() && !object.IsEnding() && root.IsEnabled()) {
        root.Follow();
        if (const float pixels = root.PixelsPerWorldUnit(); pixels != pixelsPerUnit) {
            pixelsPerUnit = pixels;
            ++version;
        }
        Visit(object, {});
    }
    // Entries beyond the counts are left over from a longer round: with 3 items now and 5 before,
    // the last 2 are cut off. If the root wasn't visited, all counts are 0 and the lists become
    // empty.
    if (items.size() != itemCount || canvases.size() != canvasCount || shifts.size() != shiftCount) {
        items.resize(itemCount);
        canvases.resize(canvasCount);
        shifts.resize(shiftCount);
        ++version;
    }
}

void CanvasTree::Visit(Object& object, const Above& above) {
    UiRect* rect = UiRect::Of(object);
    // The walk ends at an object without a UiRect, so rects further below it aren't found either.
    if (!rect)
        return;
    const UiParts& parts = rect->Parts();
    if (parts.canvas && !parts.canvas->IsEnabled())
        return;

    // A copy, so that changes made for this object reach its children but not its siblings.
    Above here = above;
    here.rect = rect;
    here.moved = FindPlace(*rect, above);
    here.place = rect->seen.place;
    // In the rect's own coordinates, with the pivot at the origin: a size of 100 x 40 and a pivot
    // in the middle give a minimum of (-50, -20).
    here.area = {-(rect->pivot * rect->seen.size), rect->seen.size};
    if (parts.canvas)
        here.canvas = AddCanvas(*parts.canvas, above.canvas);
    if (rect->drawn != UiRect::Shift())
        here.shift = AddShift(*rect, above.shift);
    if (IsOn(parts.group)) {
        if (parts.group->ignoreParents)
            here.groups = {};
        here.groups.Add(*parts.group);
    }
    // Only noted here, because a callback during the walk could change the objects that are being
    // visited.
    if (parts.widget && here.groups.interactable != rect->seen.interactable) {
        rect->seen.interactable = here.groups.interactable;
        toTell.emplace_back(parts.widget);
    }
    FindChanges(*rect, parts);

    // The mask comes before the graphic, so it also clips the graphic of its own object. Nested
    // masks leave only the area that they share.
    if (IsOn(parts.mask)) {
        const Box window = here.place.Bounds(here.area);
        here.clip = here.clipped ? Overlap(here.clip, window) : window;
        here.clipped = true;
    }
    if (Graphic* graphic = parts.graphic; IsOn(graphic)) {
        Item item{.graphic = graphic,
                  .canvas = here.canvas,
                  .place = here.place,
                  .shift = here.shift,
                  .clip = here.clip,
                  .tint = graphic->color * graphic->tint,
                  .clipped = here.clipped,
                  .blocksTouches = here.groups.blocksTouches};
        item.tint.a *= here.groups.alpha;
        graphic->pixelsPerUnit = pixelsPerUnit * rect->seen.scale;
        AddItem(item);
    }
    // Children are visited after their parent's item was added, so they have a higher depth and
    // are drawn on top of it.
    for (Object* child : object.Children())
        if (child->IsActiveSelf() && !child->IsEnding())
            Visit(*child, here);
}

// Brings `rect.seen` up to date and returns whether it was computed anew. The children get this as
// `above.moved` and then compute theirs too, because their places build on this one.
bool CanvasTree::FindPlace(UiRect& rect, const Above& above) {
    const Object& object = *rect.Owner();
    UiRect::Seen& seen = rect.seen;
    if (!above.rect) {
        const Vec2 origin = object.Position();
        const Affine place{origin, Vec2(object.ToWorld({1, 0})) - origin, Vec2(object.ToWorld({0, 1})) - origin};
        const Vec2 size = rect.Size();
        // The round is stored even if nothing moved; otherwise the next Gather would take the rect
        // for one that wasn't visited.
        if (seen.round == round - 1 && seen.IsStill(rect) && place == seen.place && size == seen.size)
            return seen.round = round, false;
        seen.place = place;
        seen.size = size;
        this->place = place;
    } else {
        // The old place is only valid if the object was also visited in the last round. An object that was inactive may
        // have missed a movement of its parent.
        if (!above.moved && seen.round == round - 1 && seen.parent == above.rect && seen.IsStill(rect))
            return seen.round = round, false;
        const Vec2 span = rect.anchorMax - rect.anchorMin;
        // In a parent area from (-100, -50) with a size of 200 x 100, anchors in the middle and a
        // position of (10, 0) give the place (10, 0). With equal anchors, the span is 0 and the
        // size is just sizeDelta. Anchors from 0 to 1 and a sizeDelta of (-20, 0) give 180 x 100.
        const Vec2 place = above.area.min + above.area.size * (rect.anchorMin + rect.pivot * span) + rect.position;
        seen.size = above.area.size * span + rect.sizeDelta;
        seen.place = above.place.Below(place, object.LocalTurn(), object.LocalScale());
    }
    seen.scale = seen.place.Scale();
    seen.parent = above.rect;
    seen.round = round;
    seen.Take(rect);
    ++version;
    return true;
}

void CanvasTree::FindChanges(UiRect& rect, const UiParts& parts) {
    bool asks = rect.seen.size != rect.laidSize;
    // One bit for each part that is switched on: a graphic and a layout group give 1 + 16 = 17. So
    // switching a part on or off asks for a layout, even if no part reports a change.
    unsigned on = 0;
    if (IsOn(parts.graphic)) {
        on |= 1;
        const Graphic::Change change = parts.graphic->Look();
        if (change != Graphic::Change::None || parts.graphic->MustBuildForNewSize()) {
            parts.graphic->mustBuild = true;
            ++version;
            // A new picture alone, such as another color, doesn't affect the layout.
            asks |= change == Graphic::Change::Size;
        }
    }
    if (IsOn(parts.item)) {
        on |= 2;
        asks |= parts.item->AsksForLayout();
    }
    if (IsOn(parts.fitter)) {
        on |= 4;
        asks |= parts.fitter->AsksForLayout();
    }
    if (IsOn(parts.aspect)) {
        on |= 8;
        asks |= parts.aspect->AsksForLayout();
    }
    if (IsOn(parts.layout)) {
        on |= 16;
        asks |= parts.layout->AsksForLayout();
        asks |= parts.layout->ChildrenNow() != rect.laidChildren;
    }
    if (asks || on != rect.laidParts) {
        // Stored even if AskForLayout finds nothing to arrange; otherwise the same difference
        // would ask again in each frame.
        rect.laidSize = rect.seen.size;
        rect.laidParts = on;
        AskForLayout(rect);
    }
}

// Finds the highest rect that the change can affect, going up as long as the parents have a layout
// group. For a text in a row in a column on a plain panel, that is the column. Without a group,
// fitter or aspect part, nothing is laid out.
void CanvasTree::AskForLayout(UiRect& changed) {
    const auto arranges = [](const UiParts& parts) { return IsOn(parts.layout); };
    const UiParts& parts = changed.Parts();
    // A change in a row may also change the column that contains the row.
    UiRect* top = arranges(parts) || IsOn(parts.fitter) || IsOn(parts.aspect) ? &changed : nullptr;
    for (UiRect* above = changed.Parent(); above && arranges(above->Parts()); above = above->Parent())
        top = above;
    if (!top || top->asksForLayout)
        return;
    top->asksForLayout = true;
    toLayOut.emplace_back(top);
}

void CanvasTree::AddItem(const Item& item) {
    item.graphic->depth = static_cast<int>(itemCount);
    if (itemCount == items.size()) {
        items.push_back(item);
        ++version;
    } else if (items[itemCount] != item) {
        items[itemCount] = item;
        ++version;
    }
    ++itemCount;
}

int CanvasTree::AddCanvas(Canvas& canvas, int around) {
    const int index = static_cast<int>(canvasCount++);
    // A nested canvas with order 0 shares the layer of the canvas around it; others start their
    // own, numbered by their index. If canvas 2 has order 5, a canvas with order 0 inside it gets
    // layer 2. `canvases[around]` is already up to date, because the outer canvas was added
    // earlier in this walk.
    const bool inPlace = index > 0 && canvas.order == 0;
    const Member member{&canvas, inPlace ? canvases[around].layer : index};
    if (index == static_cast<int>(canvases.size())) {
        canvases.push_back(member);
        ++version;
    } else if (canvases[index] != member) {
        canvases[index] = member;
        ++version;
    }
    return index;
}

int CanvasTree::AddShift(const UiRect& rect, int around) {
    const Affine& place = rect.seen.place;
    const Vec2 move = rect.drawn.move, middle = place.Apply((Vec2{0.5f, 0.5f} - rect.pivot) * rect.seen.size);
    const float scale = rect.drawn.scale;
    // Scales around the middle of the rect, so that this point stays in place: at 100 with a scale
    // of 0.9, it goes to 90, and the added 100 * 0.1 brings it back. The move follows the rect's
    // own axes.
    Affine shift{middle * (1 - scale) + place.right * move.x + place.up * move.y, {scale, 0}, {0, scale}};
    if (around >= 0)
        shift = shift.Then(shifts[around]);
    const std::size_t index = shiftCount++;
    if (index == shifts.size()) {
        shifts.push_back(shift);
        ++version;
    } else if (shifts[index] != shift) {
        shifts[index] = shift;
        ++version;
    }
    return static_cast<int>(index);
}

bool CanvasTree::LayOut() {
    if (toLayOut.empty())
        return false;
    // New requests can gather in `toLayOut` while the loop runs over a list that doesn't change.
    std::swap(toLayOut, layingOut);
    // The flag is already cleared if the layout of a rect above has included this one. A rect
    // destroyed in the meantime is skipped.
    for (const Ref<UiRect>& rect : layingOut)
        if (rect && rect->asksForLayout) {
            // Cleared before the work, so that the rect can ask again even if it is inactive or
            // its layout throws.
            rect->asksForLayout = false;
            try {
                if (rect->Owner()->IsActive())
                    RebuildNow(*rect);
            } catch (...) {
                ReportException("Layout of " + rect->Owner()->name);
            }
        }
    layingOut.clear();
    return true;
}

void CanvasTree::TellWidgets() {
    // An index stays valid even if a callback leads to another Gather, which may append to the
    // list.
    for (std::size_t i = 0; i < toTell.size(); ++i)
        if (const Ref<UiPart> widget = toTell[i]) {
            try {
                widget->OnGroupsChanged();
            } catch (...) {
                ReportException("Groups of " + widget->Owner()->name);
            }
        }
    toTell.clear();
}

}  // namespace engine
