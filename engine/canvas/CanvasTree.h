#pragma once

#include <vector>

#include "engine/base/Numbers.h"
#include "engine/base/Referable.h"
#include "engine/canvas/Affine.h"
#include "engine/canvas/CanvasGroup.h"

namespace engine {

class Canvas;
class Graphic;
class Object;
class UiPart;
class UiRect;
struct UiParts;

// All that can be seen below one root canvas, in drawing order. It is gathered anew in each frame, and compared on the
// way with what was there before: whoever sets a field need not tell.
class CanvasTree {
public:
    struct Item {
        Graphic* graphic = nullptr;
        int canvas = 0;  // the nearest above it, an index in Canvases()
        Affine place;    // in the world
        int shift = -1;  // an index in Shifts(); -1: drawn where it is
        Box clip;        // in the world
        Color tint;      // its own colour times all that lies above
        bool clipped = false;
        bool blocksTouches = true;  // no group above lets them through

        bool operator==(const Item&) const = default;
    };
    struct Member {
        Canvas* canvas = nullptr;
        int layer = 0;  // the canvas in whose order it is drawn: itself, or one around it

        bool operator==(const Member&) const = default;
    };

    explicit CanvasTree(Canvas& root) : root(root) {}

    void Gather();       // where everything is now
    bool LayOut();       // whatever asked for it; false: nothing did
    void TellWidgets();  // whose groups changed

    const std::vector<Item>& Items() const { return items; }
    const std::vector<Member>& Canvases() const { return canvases; }  // the root, then nested ones
    Canvas& Root() const { return root; }
    const std::vector<Affine>& Shifts() const { return shifts; }  // of what is drawn elsewhere, in the world
    const Affine& Place() const { return place; }                 // of the root, in the world
    int Version() const { return version; }                       // another one whenever the picture has changed

private:
    struct Above {
        const UiRect* rect = nullptr;
        Affine place;
        Box area;
        GroupState groups;
        Box clip;
        bool clipped = false, moved = false;
        int canvas = 0, shift = -1;
    };

    void Visit(Object& object, const Above& above);
    bool FindPlace(UiRect& rect, const Above& above);  // false: where it was
    void FindChanges(UiRect& rect, const UiParts& parts);
    void AskForLayout(UiRect& changed);
    void AddItem(const Item& item);
    int AddCanvas(Canvas& canvas, int around);
    int AddShift(const UiRect& rect, int around);

    Canvas& root;
    std::vector<Item> items;
    std::vector<Member> canvases;
    std::vector<Affine> shifts;
    std::size_t itemCount = 0, canvasCount = 0, shiftCount = 0;  // so far, while gathering
    std::vector<Ref<UiRect>> toLayOut, layingOut;
    std::vector<Ref<UiPart>> toTell;
    Affine place;
    float pixelsPerUnit = 1;  // of the world
    int round = 0, version = 0;
};

}  // namespace engine
