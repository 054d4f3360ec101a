/*
 * Moves a content rectangle behind a window by dragging, wheel, gliding or code. Look brings both
 * boxes into the window's coordinates, and Missing tells how far the content must move to be back
 * within its ends; dragging, gliding and Settle all correct by it. The drag handlers move the
 * content at once and add up `dragged`; OnLateUpdate turns that into a velocity, lets the content
 * glide once the pointer has lifted, and reports a change of either box.
 */
#include "engine/widgets/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Archive.h"
#include "engine/base/BoxAround.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Clock.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/touch/PointerEvent.h"

namespace engine {

namespace {

constexpr float slack = 0.01f;           // canvas units; smaller moves don't count as a change
constexpr float keptPerSecond = 0.135f;  // the share of its speed that gliding content keeps after a second
constexpr float slowest = 1;             // canvas units per second; below this, gliding ends
constexpr float springForce = 32;        // per second; brings the content back in a quarter of a second
constexpr float perNotch = 40;           // canvas units for each notch of the mouse wheel

// Returns how far the content moves past its end when it is pulled this far. That is always less than the pull, and
// less than the window's size.
float Stretched(float pull, float window) { return (1 - 1 / (0.55f * pull / window + 1)) * window; }
// Undoes Stretched: in a window of 100, a pull of 100 shows as 35.5, and 35.5 gives 100 back. The
// cap of 0.99 keeps the division finite when the content is a whole window away.
float Unstretched(float shown, float window) {
    const float share = std::min(shown / window, 0.99f);
    return (1 / (1 - share) - 1) * window / 0.55f;
}

// Returns the signed move for one axis: in a window from 0 to 100, content from -150 to 90 gives
// 10, and from 5 to 300 gives -5.
float Gap(float windowMin, float windowMax, float contentMin, float contentMax) {
    if (contentMax < windowMax - slack)
        return windowMax - contentMax;
    return contentMin > windowMin + slack ? windowMin - contentMin : 0;
}

}  // namespace

void ScrollView::Describe(Archive& archive) {
    archive("movement", movement)("content", content)("viewport", viewport)("horizontal", horizontal)(
        "vertical", vertical)("inertia", inertia)("onChanged", onChanged);
    archive.Action("Stop", &ScrollView::Stop);
}

void ScrollView::OnDisable() {
    draggedBy.reset();
    Stop();
}

void ScrollView::Stop() {
    velocity = {};
    dragged = {};
}

void ScrollView::Settle() {
    Stop();
    if (content)
        MoveBy(Missing(Look()));
}

const UiRect* ScrollView::Window() const { return viewport ? viewport.Get() : UiRect::Of(*Owner()); }

ScrollView::View ScrollView::Look() const {
    const UiRect* window = Window();
    if (!window || !content)
        return {};
    const Box area = reach ? *reach : content->Local();
    BoxAround seen;
    for (const Vec2 corner : {area.min, area.Max()})
        seen.Add(window->Owner()->ToLocal(content->Owner()->ToWorld(corner)));
    return {window->Local(), seen.Whole()};
}

Vec2 ScrollView::Missing(const View& view) const {
    if (movement == Movement::Free || !content)
        return {};
    // Content that is smaller than the window is placed by its pivot.
    const Vec2 spare{std::max(view.window.size.x - view.content.size.x, 0.0f),
                     std::max(view.window.size.y - view.content.size.y, 0.0f)};
    // Widens the box by the spare room, split by the pivot: content 60 high with pivot 1 in a
    // window of 100 gets all 40 below it, so its top is held at the window's top.
    const Vec2 min = view.content.min - spare * content->pivot;
    const Vec2 max = min + view.content.size + spare;
    return {horizontal ? Gap(view.window.min.x, view.window.Max().x, min.x, max.x) : 0,
            vertical ? Gap(view.window.min.y, view.window.Max().y, min.y, max.y) : 0};
}

void ScrollView::MoveBy(Vec2 way) {
    if (way != Vec2())
        content->position += way;
}

Vec2 ScrollView::Normalized() const {
    const View view = Look();
    const Vec2 hidden = view.Hidden();
    return {hidden.x > slack ? (view.window.min.x - view.content.min.x) / hidden.x : 0,
            hidden.y > slack ? (view.window.min.y - view.content.min.y) / hidden.y : 1};
}

void ScrollView::SetNormalized(Vec2 position) {
    const View view = Look();
    const Vec2 hidden = view.Hidden(), now = Normalized();
    // The content moves against the position, hence now minus wanted: with 200 hidden, going from
    // y 1 to 0 moves it up by 200.
    if (content)
        MoveBy({hidden.x > slack ? (now.x - position.x) * hidden.x : 0,
                hidden.y > slack ? (now.y - position.y) * hidden.y : 0});
}

void ScrollView::OnPotentialDrag(PointerEvent& event) { Stop(); }

void ScrollView::OnBeginDrag(PointerEvent& event) {
    const UiRect* window = Window();
    if (draggedBy.value_or(event.pointer) != event.pointer || !window || !content)
        return;
    draggedBy = event.pointer;
    dragged = pulled = {};
    lastPointer = ScreenToLocal(*window, event.position, event.camera.Get());
    if (movement != Movement::Elastic)
        return;
    // The player can grab the content while it is still springing back. Then it counts as pulled that far already.
    const View view = Look();
    const Vec2 missing = Missing(view);
    // Returns the lag that OnDrag would have left at this stretch: 35.5 shown in a window of 100
    // stands for a pull of 100, so the lag is 64.5.
    const auto beyond = [](float missing, float window) {
        const float shown = std::abs(missing);
        return shown > 0 && window > 0 ? std::copysign(Unstretched(shown, window) - shown, -missing) : 0;
    };
    pulled = {beyond(missing.x, view.window.size.x), beyond(missing.y, view.window.size.y)};
}

void ScrollView::OnDrag(PointerEvent& event) {
    const UiRect* window = Window();
    if (draggedBy != event.pointer || !window || !content)
        return;
    const Vec2 pointer = ScreenToLocal(*window, event.position, event.camera.Get());
    Vec2 way = pointer - lastPointer;
    lastPointer = pointer;
    way = {horizontal ? way.x : 0, vertical ? way.y : 0};
    dragged += way;

    View view = Look();
    // The content is first placed where the finger alone would put it, then held back. In a window
    // of 100, a pull of 100 past an end moves Elastic content by 35.5 and leaves 64.5 in `pulled`.
    // With Clamped the whole 100 is held, and the finger must come back that far before the
    // content follows.
    const Vec2 wanted = pulled + way;
    view.content.min += wanted;
    const Vec2 missing = Missing(view);
    const auto back = [this](float missing, float window) {
        if (movement != Movement::Elastic || missing == 0 || window <= 0)
            return missing;
        return missing - std::copysign(Stretched(std::abs(missing), window), missing);
    };
    const Vec2 held{back(missing.x, view.window.size.x), back(missing.y, view.window.size.y)};
    MoveBy(wanted + held);
    pulled = -held;
}

void ScrollView::OnEndDrag(PointerEvent& event) {
    if (draggedBy == event.pointer)
        draggedBy.reset();
}

void ScrollView::OnWheel(PointerEvent& event, Vec2 notches) {
    if (!content)
        return;
    Stop();
    // A view that scrolls only sideways also takes the vertical wheel.
    const Vec2 way = vertical ? Vec2{horizontal ? -notches.x : 0, -notches.y} : Vec2{notches.y - notches.x, 0};
    MoveBy(way * perNotch);
    Settle();
}

void ScrollView::OnLateUpdate() {
    if (!content)
        return;
    if (const float seconds = Clock::Get().RealDelta(); seconds > 0) {
        // At 0.02 seconds a frame, a fifth of the new speed is mixed in, so one jerky frame
        // doesn't set the glide, and the speed fades while the finger rests.
        if (draggedBy)
            velocity = inertia ? Mix(velocity, dragged / seconds, std::min(seconds * 10, 1.0f)) : Vec2();
        else
            Glide(seconds);
        dragged = {};
    }
    Report();
}

void ScrollView::Glide(float seconds) {
    const Vec2 missing = Missing(Look());
    if (velocity == Vec2() && missing == Vec2())
        return;
    const float kept = std::pow(keptPerSecond, seconds);
    const auto glide = [&](float& speed, float missing) {
        if (missing != 0 && movement == Movement::Elastic) {
            // A spring that comes to rest without swinging.
            const float pull = speed - springForce * missing, fading = std::exp(-springForce * seconds);
            // This solution is exact for any frame length; the offset past the end starts at
            // -missing, and `left` is what remains of it. Below 1 unit the content snaps to its
            // end.
            const float left = (-missing + pull * seconds) * fading;
            speed = (speed - pull * springForce * seconds) * fading;
            if (std::abs(left) >= 1)
                return left + missing;
            speed = 0;
            return missing;
        }
        speed = inertia ? speed * kept : 0;
        // Written with a negation so that a NaN speed also becomes 0.
        if (!(std::abs(speed) >= slowest))
            speed = 0;
        return speed * seconds;
    };
    MoveBy({glide(velocity.x, missing.x), glide(velocity.y, missing.y)});
    if (movement != Movement::Clamped)
        return;
    // Stops only an axis that ran past its end; the other glides on.
    const Vec2 beyond = Missing(Look());
    MoveBy(beyond);
    velocity = {beyond.x == 0 ? velocity.x : 0, beyond.y == 0 ? velocity.y : 0};
}

void ScrollView::Report() {
    const auto differs = [](const Box& a, const Box& b) {
        const Vec2 min = a.min - b.min, size = a.size - b.size;
        return std::max({std::abs(min.x), std::abs(min.y), std::abs(size.x), std::abs(size.y)}) > slack;
    };
    const View now = Look();
    // Compared with the last reported state, not the last frame, so slow drift adds up until it
    // passes the slack.
    if (!differs(now.window, reported.window) && !differs(now.content, reported.content))
        return;
    onChanged.Raise(Normalized());
    reported = Look();  // also counts the handler's own changes as reported
}

}  // namespace engine
