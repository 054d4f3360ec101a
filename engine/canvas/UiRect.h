#pragma once

#include <array>
#include <cstdint>

#include "engine/base/Numbers.h"
#include "engine/canvas/Affine.h"
#include "engine/canvas/UiPart.h"
#include "engine/objects/Component.h"
#include "engine/objects/Positioner.h"

namespace engine {

class Camera;

// The rectangle of an object under a canvas: a share of its parent's rectangle, and an offset to it.
class UiRect : public Component {
public:
    UiRect() : place(*this) {}

    static UiRect* Of(const Object& object);  // none for an object without one

    void Describe(Archive& archive) override;
    Positioner* PlacesOwner() override { return &place; }

    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f};  // 0 to 1 of the parent's rectangle
    Vec2 pivot{0.5f, 0.5f};                             // 0 to 1 of its own
    Vec2 position;                                      // the pivot, seen from the anchors' point
    Vec2 sizeDelta{100, 100};                           // size beyond what the anchors span

    // How it is drawn, with all below: a pressed button lies a little lower and is smaller around its middle. Layout
    // and touches take it where it was.
    struct Shift {
        Vec2 move;
        float scale = 1;

        bool operator==(const Shift&) const = default;
    };
    Shift drawn;

    Vec2 Size() const;
    void SetSize(Vec2 size);  // keeps the anchors and the pivot's place
    Vec2 OffsetMin() const;   // lower left corner, seen from the anchors' lower left
    void SetOffsetMin(Vec2 offset);
    Vec2 OffsetMax() const;  // upper right corner, seen from the anchors' upper right
    void SetOffsetMax(Vec2 offset);
    Box Local() const;                    // around its pivot
    std::array<Vec3, 4> Corners() const;  // in the world: lower left, upper left, upper right, lower right

    UiRect* Parent() const;  // of the object above; none for the root canvas
    const UiParts& Parts() const;

private:
    friend class CanvasTree;
    friend class LayoutRun;

    // The object asks it where it is.
    class Place : public Positioner {
    public:
        explicit Place(UiRect& rect) : rect(rect) {}
        Vec2 Local() const override { return rect.PivotPlace(); }
        void MoveTo(Vec2 local) override { rect.position += local - rect.PivotPlace(); }

        UiRect& rect;
    };

    // What the canvas found when it last looked.
    struct Seen {
        Vec2 anchorMin, anchorMax, pivot, position, sizeDelta, localScale;
        float turn = 0;
        bool interactable = true;
        int round = -1;
        const UiRect* parent = nullptr;  // to compare with
        Vec2 size;
        Affine place;     // in the world
        float scale = 1;  // of it

        bool IsStill(const UiRect& rect) const;
        void Take(const UiRect& rect);
    };

    Vec2 PivotPlace() const;       // in the parent's own coordinates
    const Canvas* Driver() const;  // the root canvas that gives this rectangle its size; none for all others

    Place place;
    mutable UiParts parts;
    Seen seen;
    Vec2 laidSize{-1, -1};           // its size after its last layout
    std::uint64_t laidChildren = 0;  // who they were
    unsigned laidParts = 0;          // which of its parts were switched on
    bool asksForLayout = false;
    mutable std::size_t partsSeen = 0;  // how many components the object had when they were looked for
    mutable Ref<Component> lastSeen;    // new ones are added behind it
};

// The camera is the canvas's own; an overlay has none.
Vec2 ScreenToLocal(const UiRect& rect, Vec2 screen, const Camera* camera);
Vec3 ScreenToWorld(const UiRect& rect, Vec2 screen, const Camera* camera);  // on the rectangle's plane

}  // namespace engine
