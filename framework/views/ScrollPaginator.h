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

// Beside a ScrollView: its content comes to rest on whole pages. Page numbers grow to the right, or upward.
class ScrollPaginator : public engine::Component, public engine::PressHandler, public engine::DragHandler {
public:
    enum class Direction { Horizontal, Vertical };

    void Describe(engine::Archive& archive) override;
    void OnStart() override { UpdatePageSize(); }

    Direction scrollDirection = Direction::Horizontal;
    float moveNextVelocity = 100;     // units per second: a release as fast as this turns the page
    float minVelocity = 100;          // of the way to a page
    float maxTimeMoveToPos = 0;       // seconds for it; 0: as long as it takes
    float minDistanceToNextItem = 0;  // slow drags turn the page from here on; 0: never
    bool blockOnContentBounds = false;
    bool canSkipPagesByFling = true;  // a fling counts from where it ended
    float glide = 0;                  // seconds for which a fling goes on as fast as that; 0: it turns one page
    bool fullPageSize = true;         // a page is as large as the view
    float pageSize = 100;
    int indexOffset = 0;                      // the page at the content's origin
    std::optional<std::pair<int, int>> ends;  // the first page and the last; none: it goes on in both directions

    engine::BoundEvent<int> OnPageSelected, OnEndMove;  // when it begins to move there, and when it has arrived

    int CurrentPage() const { return indexOffset - selectedPageIndex; }
    void MoveToIndex(int index, bool force);  // force: at once, and nobody hears of it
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
    int lockIndex = 0, selectedPageIndex = 0;  // counted against the pages: the content moves the other way
};

}  // namespace framework
