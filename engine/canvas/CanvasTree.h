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

// All active graphics below one root canvas, in the order of their objects. They are gathered in each frame and
// compared with the last frame, so code can change fields without reporting it.
class CanvasTree {
public:
    struct Item {
        Graphic* graphic = nullptr;
        int canvas = 0;  // index in Canvases() of the nearest canvas above it
        Affine place;    // in the world
        int shift = -1;  // index in Shifts(); -1: none
        Box clip;        // in the world
        Color tint;
        bool clipped = false;
        bool blocksTouches = true;

        bool operator==(const Item&) const = default;
    };
    struct Member {
        Canvas* canvas = nullptr;
        int layer = 0;  // index in Canvases() of the canvas with which it is drawn

        bool operator==(const Member&) const = default;
    };

    explicit CanvasTree(Canvas& root) : root(root) {}

    void Gather();
    bool LayOut();  // false: no layout had to change
    void TellWidgets();

    const std::vector<Item>& Items() const { return items; }
    const std::vector<Member>& Canvases() const { return canvases; }  // the root first, then the nested ones
    Canvas& Root() const { return root; }
    // The effects of each UiRect::drawn, such as a smaller button while it is pressed, in world coordinates.
    const std::vector<Affine>& Shifts() const { return shifts; }
    const Affine& Place() const { return place; }
    int Version() const { return version; }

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
    bool FindPlace(UiRect& rect, const Above& above);
    void FindChanges(UiRect& rect, const UiParts& parts);
    void AskForLayout(UiRect& changed);
    void AddItem(const Item& item);
    int AddCanvas(Canvas& canvas, int around);
    int AddShift(const UiRect& rect, int around);

    Canvas& root;
    std::vector<Item> items;
    std::vector<Member> canvases;
    std::vector<Affine> shifts;
    std::size_t itemCount = 0, canvasCount = 0, shiftCount = 0;
    std::vector<Ref<UiRect>> toLayOut, layingOut;
    std::vector<Ref<UiPart>> toTell;
    Affine place;
    float pixelsPerUnit = 1;
    int round = 0, version = 0;
};

}  // namespace engine
