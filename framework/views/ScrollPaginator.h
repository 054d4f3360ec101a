#pragma once

#include <optional>
#include <utility>

#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"
#include "engine/tweens/Tween.h"
#include "engine/widgets/BoundEvent.h"

namespace engine {
class ScrollView;
class UiRect;
}  // namespace engine

namespace framework {

// Makes the ScrollView on the same object stop at whole pages. Page numbers increase to the right or upwards.
class ScrollPaginator : public engine::Component, public engine::PressHandler, public engine::DragHandler {
public:
    enum class Direction { Horizontal, Vertical };

    void Describe(engine::Archive& archive) override;
    void OnStart() override { UpdatePageSize(); }

    Direction scrollDirection = Direction::Horizontal;
    float moveNextVelocity = 100;  // in canvas units per second; a drag that ends at least this fast turns the page
    float minVelocity = 100;
    float maxTimeMoveToPos = 0;  // the longest duration of the movement to a page, in seconds; 0: no limit
    // A slow drag turns the page if it is longer than this; otherwise, or if this is 0, the nearest page is shown.
    float minDistanceToNextItem = 0;
    bool blockOnContentBounds = false;
    // True: a fling turns pages from where the finger has left the screen; false: from where the drag began.
    bool canSkipPagesByFling = true;
    float glide = 0;  // seconds for which a fling continues at its speed, to turn several pages; 0: it turns one page
    bool fullPageSize = true;
    float pageSize = 100;
    int indexOffset = 0;                      // the page at the content's origin
    std::optional<std::pair<int, int>> ends;  // the first and the last page; empty: the pages are endless

    // OnPageSelected doesn't wait for the movement to the page; OnEndMove does.
    engine::BoundEvent<int> OnPageSelected, OnEndMove;

    int CurrentPage() const { return indexOffset - selectedPageIndex; }
    void MoveToIndex(int index, bool force);  // force: without an animation and without events
    void LockOnIndex(int index, bool force);
    void Unlock() { locked = false; }
    void UpdatePageSize();
    void ResetSelectedPageIndex();

    void OnPress(engine::PointerEvent& event) override { move.Stop(); }
    void OnRelease(engine::PointerEvent& event) override;
    void OnBeginDrag(engine::PointerEvent& event) override;
    void OnEndDrag(engine::PointerEvent& event) override;

private:
    engine::ScrollView& View() const;
    float Along(engine::Vec2 way) const { return scrollDirection == Direction::Horizontal ? way.x : way.y; }
    float Place() const;
    void SetPlace(float place);
    float IndexToPos(int index) const;
    int PosToIndex(float place) const { return static_cast<int>(place / pageSize); }
    void MoveToPos(float target, float velocity);
    void MoveToClosest(float velocity);

    engine::Tween move;
    bool onDrag = false, locked = false;
    float startDrag = 0;
    // These count in the opposite direction, because the content moves against the pages.
    int lockIndex = 0, selectedPageIndex = 0;
};

}  // namespace framework
