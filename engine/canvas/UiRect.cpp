/*
 * Works out the size and place of a rectangle from its anchors, pivot, position and sizeDelta.
 * Size() and PivotPlace() build on the parent's rectangle, which may ask its own parent in turn;
 * at the top, a canvas that isn't in World mode supplies both instead. They are computed anew at
 * each call, so a change further up shows at once. Only the parts found on the object are cached.
 */
#include "engine/canvas/UiRect.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Canvas.h"
#include "engine/map/Camera.h"
#include "engine/objects/Object.h"

namespace engine {

UiRect* UiRect::Of(const Object& object) {
    // In the game, only UiRects set a positioner, so this cast is safe.
    return object.positioner ? &static_cast<Place*>(object.positioner)->rect : nullptr;
}

void UiRect::Describe(Archive& archive) {
    archive("anchorMin", anchorMin)("anchorMax", anchorMax)("pivot", pivot)("position", position)("sizeDelta",
                                                                                                  sizeDelta);
}

UiRect* UiRect::Parent() const {
    const Object* parent = Owner()->Parent();
    return parent ? Of(*parent) : nullptr;
}

// Applies only to a rectangle that carries a canvas itself and has no parent rectangle. A World
// canvas gets null here and so keeps its own position and sizeDelta.
const Canvas* UiRect::Driver() const {
    const Canvas* canvas = Parts().canvas;
    return canvas && canvas->ModeNow() != Canvas::Mode::World && !Parent() ? canvas : nullptr;
}

Vec2 UiRect::Size() const {
    const UiRect* parent = Parent();
    // With equal anchors the space between them is zero, so the parent's size can't matter and the
    // walk up the tree ends here.
    if (parent && anchorMin == anchorMax)
        return sizeDelta;
    // For a parent 400 wide, anchors at 0.25 and 0.75 and a sizeDelta of 20, this gives 400 * 0.5
    // + 20 = 220.
    if (parent)
        return parent->Size() * (anchorMax - anchorMin) + sizeDelta;
    const Canvas* driver = Driver();
    return driver ? driver->Size() : sizeDelta;
}

void UiRect::SetSize(Vec2 size) {
    const UiRect* parent = Parent();
    // Reverses Size(): for a width of 220 between anchors that are 200 apart, sizeDelta becomes
    // 20.
    sizeDelta = parent ? size - parent->Size() * (anchorMax - anchorMin) : size;
}

Vec2 UiRect::OffsetMin() const { return position - pivot * sizeDelta; }

void UiRect::SetOffsetMin(Vec2 offset) {
    // OffsetMax() depends on sizeDelta and position, so it must be read before either changes.
    // With pivot 0.5, position 0 and sizeDelta 100, the corners are at -50 and 50; a new minimum
    // of -30 gives sizeDelta 80 and position 10, and the maximum stays at 50.
    sizeDelta = OffsetMax() - offset;
    position = offset + pivot * sizeDelta;
}

Vec2 UiRect::OffsetMax() const { return OffsetMin() + sizeDelta; }

void UiRect::SetOffsetMax(Vec2 offset) {
    // Read first for the same reason: the lower left corner must stay where it is while the size
    // changes.
    const Vec2 min = OffsetMin();
    sizeDelta = offset - min;
    position = min + pivot * sizeDelta;
}

Box UiRect::Local() const {
    const Vec2 size = Size();
    return {-(pivot * size), size};
}

std::array<Vec3, 4> UiRect::Corners() const {
    const Box box = Local();
    const Vec2 max = box.Max();
    const Object& object = *Owner();
    return {object.ToWorld(box.min), object.ToWorld(Vec2{box.min.x, max.y}), object.ToWorld(max),
            object.ToWorld(Vec2{max.x, box.min.y})};
}

Vec2 UiRect::PivotPlace() const {
    if (const UiRect* parent = Parent()) {
        const Box above = parent->Local();
        // The pivot lies between the anchors at the same share as within its own rectangle. In a
        // parent from -200 to 200, with anchors 0.25 and 0.75 and pivot 0, that is -200 + 400 *
        // 0.25 = -100, plus position.
        return above.min + above.size * (anchorMin + pivot * (anchorMax - anchorMin)) + position;
    }
    const Canvas* driver = Driver();
    return driver ? driver->PlaceOf(pivot) : position;
}

// Compares only the values that Take() copies; the other fields of Seen are not looked at here.
bool UiRect::Seen::IsStill(const UiRect& rect) const {
    const Object& object = *rect.Owner();
    return position == rect.position && sizeDelta == rect.sizeDelta && anchorMin == rect.anchorMin &&
           anchorMax == rect.anchorMax && pivot == rect.pivot && localScale == object.LocalScale() &&
           turn == object.LocalTurn();
}

void UiRect::Seen::Take(const UiRect& rect) {
    const Object& object = *rect.Owner();
    anchorMin = rect.anchorMin;
    anchorMax = rect.anchorMax;
    pivot = rect.pivot;
    position = rect.position;
    sizeDelta = rect.sizeDelta;
    localScale = object.LocalScale();
    turn = object.LocalTurn();
}

const UiParts& UiRect::Parts() const {
    const std::vector<Component*>& components = Owner()->Components();
    // Gathers the parts again only if the number of components or the last of them differs from
    // the previous call.
    if (knownComponents != components.size() || lastKnownComponent != components.back()) {
        parts = {};
        for (Component* component : components)
            if (auto* part = dynamic_cast<UiPart*>(component))
                part->Join(parts);
        knownComponents = components.size();
        lastKnownComponent = components.back();
    }
    return parts;
}

Vec2 ScreenToLocal(const UiRect& rect, Vec2 screen, const Camera* camera) {
    return rect.Owner()->ToLocal(ScreenToWorld(rect, screen, camera));
}

Vec3 ScreenToWorld(const UiRect& rect, Vec2 screen, const Camera* camera) {
    // Cameras look along the z axis, so every rectangle's plane is at a right angle to their view.
    const Vec2 world = camera ? Vec2(camera->ToWorld(screen)) : screen;
    return {world, rect.Owner()->Position().z};
}

}  // namespace engine
