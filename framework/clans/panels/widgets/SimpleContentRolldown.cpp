/*
 * Opens and closes a block of text by setting the preferredHeight of its layout element to a share
 * of the content's height. ToggleRoll either switches at once or starts a task that animates the
 * share. Both ways flip opened first and raise OnRollEnds when the block has its new height.
 */
#include "framework/clans/panels/widgets/SimpleContentRolldown.h"

#include <algorithm>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/LayoutItem.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Waits.h"
#include "engine/objects/Pick.h"
#include "engine/tweens/Animate.h"

namespace framework {

void SimpleContentRolldown::Describe(engine::Archive& archive) {
    archive.Needs("Content", contentRect).Finds("Content", contentCanvasGroup);
    archive("layoutElement", contentRootLayoutElement);
}

void SimpleContentRolldown::ToggleRoll(bool force) {
    // A toggle that still waits for the end of the frame is dropped, so two calls in one frame
    // count as one.
    toggling.Stop();
    if (force)
        ForceToggleRoll();
    else
        toggling = Start(Toggle());
}

void SimpleContentRolldown::ForceToggleRoll() {
    engine::StopTweens(this);
    opened = !opened;
    Show(Target());
    OnRollEnds.Raise(opened);
}

float SimpleContentRolldown::Target() const {
    const float height = contentRect->Size().y;
    // Closed, a minHeight of 40 with content 200 high gives 0.2, which Show also uses as the
    // opacity. Content without height gives 1 and avoids a division by zero.
    return opened || height <= 0 ? 1 : std::max(contentRootLayoutElement->minHeight, 0.0f) / height;
}

void SimpleContentRolldown::Show(float share) {
    contentRootLayoutElement->preferredHeight = contentRect->Size().y * share;
    if (contentCanvasGroup)
        contentCanvasGroup->alpha = share;
}

engine::Task<> SimpleContentRolldown::Toggle() {
    co_await engine::EndOfFrame();  // the text may have changed in this frame, and its height with it
    engine::StopTweens(this);
    // Starting from the present height lets a toggle in the middle of an animation go on without a
    // jump.
    const float from = contentRootLayoutElement->preferredHeight / std::max(contentRect->Size().y, 1.0f);
    opened = !opened;
    // Target is asked again at each step, so the animation follows content that changes its height
    // meanwhile.
    engine::Animate(this, 0.2f, [this, from](float share) { Show(engine::Mix(from, Target(), share)); })
        .RealTime()
        .OnDone([this] { OnRollEnds.Raise(opened); });
}

}  // namespace framework
