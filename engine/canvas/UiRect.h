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

// The rectangle of an object on a canvas. It is described by a share of the parent's rectangle and an offset.
class UiRect : public Component {
public:
    UiRect() : place(*this) {}

    static UiRect* Of(const Object& object);

    void Describe(Archive& archive) override;
    Positioner* PlacesOwner() override { return &place; }

    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f};  // shares of the parent's rectangle, 0 to 1
    Vec2 pivot{0.5f, 0.5f};                             // shares of its own rectangle, 0 to 1
    Vec2 position;                                      // the pivot's offset from its place between the anchors
    Vec2 sizeDelta{100, 100};                           // the size in addition to the space between the anchors

    // Moves and scales only the drawing of this object and everything below it. A pressed button, for example, is drawn
    // a little lower and smaller. Layout, touches and masks ignore this.
    struct Shift {
        Vec2 move;
        float scale = 1;

        bool operator==(const Shift&) const = default;
    };
    Shift drawn;

    Vec2 Size() const;
    void SetSize(Vec2 size);  // keeps the anchors and the pivot's place
    Vec2 OffsetMin() const;   // lower left corner, relative to the anchors' lower left
    void SetOffsetMin(Vec2 offset);
    Vec2 OffsetMax() const;  // upper right corner, relative to the anchors' upper right
    void SetOffsetMax(Vec2 offset);
    Box Local() const;                    // relative to the pivot
    std::array<Vec3, 4> Corners() const;  // in the world: lower left, upper left, upper right, lower right

    UiRect* Parent() const;
    const UiParts& Parts() const;

private:
    friend class CanvasTree;
    friend class LayoutRun;

    class Place : public Positioner {
    public:
        explicit Place(UiRect& rect) : rect(rect) {}
        Vec2 Local() const override { return rect.PivotPlace(); }
        void MoveTo(Vec2 local) override { rect.position += local - rect.PivotPlace(); }

        UiRect& rect;
    };

    // The values that the canvas found when it last gathered this rectangle.
    struct Seen {
        Vec2 anchorMin, anchorMax, pivot, position, sizeDelta, localScale;
        float turn = 0;
        bool interactable = true;
        int round = -1;
        const UiRect* parent = nullptr;  // only compared, because it may have been destroyed
        Vec2 size;
        Affine place;  // in the world
        float scale = 1;

        bool IsStill(const UiRect& rect) const;
        void Take(const UiRect& rect);
    };

    Vec2 PivotPlace() const;       // the pivot in the parent's coordinates
    const Canvas* Driver() const;  // the canvas that sets this rectangle's size, or null

    Place place;
    mutable UiParts parts;
    Seen seen;
    Vec2 laidSize{-1, -1};
    std::uint64_t laidChildren = 0;
    unsigned laidParts = 0;
    bool asksForLayout = false;
    mutable std::size_t knownComponents = 0;
    mutable Ref<Component> lastKnownComponent;
};

// `screen` is in pixels. `camera` is that of the rectangle's canvas, or null for an overlay.
Vec2 ScreenToLocal(const UiRect& rect, Vec2 screen, const Camera* camera);
Vec3 ScreenToWorld(const UiRect& rect, Vec2 screen, const Camera* camera);  // a point on the rectangle's plane

}  // namespace engine
