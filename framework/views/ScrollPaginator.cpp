/*
 * Makes a ScrollView come to rest on whole pages. Later pages lie at lower positions, so indexes
 * inside this class run against the page numbers: page 2 is index -2 if indexOffset is 0.
 * OnEndDrag picks a target from the speed or length of the drag, IndexToPos limits it, and
 * MoveToPos animates the content there. OnPageSelected is raised when such a move begins,
 * OnEndMove when it is done.
 */
#include "framework/views/ScrollPaginator.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/ScrollView.h"

namespace framework {

void ScrollPaginator::Describe(engine::Archive& archive) {
    archive("scrollDirection", scrollDirection)("moveNextVelocity", moveNextVelocity)("minVelocity", minVelocity);
    archive("maxTimeMoveToPos", maxTimeMoveToPos)("minDistanceToNextItem", minDistanceToNextItem);
    archive("blockOnContentBounds", blockOnContentBounds)("canSkipPagesByFling", canSkipPagesByFling);
    archive("glide", glide)("fullPageSize", fullPageSize)("pageSize", pageSize);
    archive("onPageSelected", OnPageSelected)("onEndMove", OnEndMove);
}

engine::ScrollView& ScrollPaginator::View() const { return *Owner()->Get<engine::ScrollView>(); }

float ScrollPaginator::Place() const { return Along(View().content->position); }

void ScrollPaginator::SetPlace(float place) {
    engine::Vec2& position = View().content->position;
    (scrollDirection == Direction::Horizontal ? position.x : position.y) = place;
}

void ScrollPaginator::UpdatePageSize() {
    if (fullPageSize)
        pageSize = Along(engine::UiRect::Of(*Owner())->Size());
}

void ScrollPaginator::ResetSelectedPageIndex() {
    if (selectedPageIndex == 0)
        return;
    selectedPageIndex = 0;
    OnPageSelected.Raise(indexOffset);
}

void ScrollPaginator::MoveToIndex(int index, bool force) {
    const float target = IndexToPos(-index);
    if (!force)
        return MoveToPos(target, moveNextVelocity);
    // Both the running tween and the view's own movement must end first, or they would carry the
    // content away from the target again. A forced move raises no events.
    move.Stop();
    View().Stop();
    SetPlace(target);
}

void ScrollPaginator::LockOnIndex(int index, bool force) {
    locked = true;
    // From now on IndexToPos returns this page's place for any index, so later drags lead back to
    // it.
    lockIndex = -index;
    MoveToIndex(index, force);
}

float ScrollPaginator::IndexToPos(int index) const {
    // With indexOffset 0 and ends {1, 4}, indexes are kept within -4 to -1, so -6 becomes -4.
    if (ends)
        index = std::clamp(index, indexOffset - ends->second, indexOffset - ends->first);
    const float place = pageSize * static_cast<float>(locked ? lockIndex : index);
    if (!blockOnContentBounds)
        return place;
    // Content of 1000 in a view of 300 may move from -700 to 0. Content shorter than the view
    // stays at 0.
    const float hidden = Along(View().content->Size()) - Along(engine::UiRect::Of(*Owner())->Size());
    return std::clamp(place, -std::max(hidden, 0.0f), 0.0f);
}

void ScrollPaginator::MoveToPos(float target, float velocity) {
    // The direction comes from the target, so just the size of the velocity counts. A distance of
    // 600 at speed 1200 takes 0.5 seconds; a maxTimeMoveToPos of 0 sets no limit.
    const float speed = std::max(std::abs(velocity), minVelocity);
    float seconds = std::abs(Place() - target) / speed;
    if (maxTimeMoveToPos > 0)
        seconds = std::min(seconds, maxTimeMoveToPos);
    if (const int index = PosToIndex(target); index != selectedPageIndex) {
        selectedPageIndex = index;
        OnPageSelected.Raise(CurrentPage());
    }
    // Two tweens at once would both set the place.
    move.Stop();
    move = engine::Animate(this, seconds,
                           [this, from = Place(), target](float share) { SetPlace(engine::Mix(from, target, share)); });
    move.RealTime().OnDone([this] { OnEndMove.Raise(CurrentPage()); });
}

void ScrollPaginator::MoveToClosest(float velocity) {
    const float now = Place();
    const int index = PosToIndex(now);
    // The neighbors are compared by their real places, because limits or a lock can shift them
    // from the plain multiples of the page size.
    float closest = IndexToPos(index + 1);
    for (const int other : {index, index - 1})
        if (const float place = IndexToPos(other); std::abs(place - now) < std::abs(closest - now))
            closest = place;
    MoveToPos(closest, velocity);
}

void ScrollPaginator::OnRelease(engine::PointerEvent& event) {
    // During a drag the target is left to OnEndDrag.
    if (!onDrag)
        MoveToClosest(0);
}

void ScrollPaginator::OnBeginDrag(engine::PointerEvent& event) {
    onDrag = true;
    startDrag = Place();
}

void ScrollPaginator::OnEndDrag(engine::PointerEvent& event) {
    onDrag = false;
    const float velocity = Along(View().velocity);
    // Otherwise the view would keep gliding against the tween.
    View().velocity = {};
    const float dragged = startDrag - Place();
    const bool isFling = std::abs(velocity) >= moveNextVelocity;
    // A slow drag turns the page only if it is longer than minDistanceToNextItem; 0 switches this
    // off.
    if (!isFling && (minDistanceToNextItem == 0 || std::abs(dragged) <= minDistanceToNextItem))
        return MoveToClosest(velocity);
    if (isFling && canSkipPagesByFling)
        startDrag = Place();
    const bool isNext = isFling ? velocity < 0 : dragged > 0;
    // A velocity of -4000 with glide 0.25 and pages of 400 gives 1000 / 400, cut to 2 pages
    // forward. A fling moves at least one.
    const int pages = isFling ? std::max(1, static_cast<int>(std::abs(velocity) * glide / pageSize)) : 1;
    MoveToPos(IndexToPos(PosToIndex(startDrag) + (isNext ? -pages : pages)), isFling ? velocity : 1);
}

}  // namespace framework
