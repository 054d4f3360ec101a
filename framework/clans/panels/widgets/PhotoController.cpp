/*
 * Shows one photo in a window and turns touches into zooming and closing. Show derives the scale
 * limits from the photo's native size, and pinches, double taps and swipes work within them.
 * Presses and releases keep the list of pointers that are down, and drags and clicks decide which
 * gesture it is. A swipe just sets onClose; the release of the last pointer then closes the
 * window.
 */
#include "framework/clans/panels/widgets/PhotoController.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Beside.h"
#include "engine/objects/Pick.h"
#include "engine/touch/PointerEvent.h"
#include "engine/tweens/Animate.h"
#include "engine/widgets/ScrollView.h"
#include "foundation/Keys.h"
#include "framework/uikit/Appear.h"
#include "framework/uikit/Window.h"
#include "framework/uikit/controls/PinchZoomUI.h"
#include "framework/uikit/scaling/SafeAreaData.h"

namespace framework {

using engine::UiRect;
using engine::Vec2;

void PhotoController::Open(std::shared_ptr<const engine::Texture> photo) {
    if (photo)
        Window::Open<PhotoController>("clans/Photo").image->texture = std::move(photo);
}

void PhotoController::Describe(engine::Archive& archive) { archive.Needs("Back", background).Needs("Picture", image); }

void PhotoController::OnStart() {
    PinchZoomUI& pinch = Pinch();
    pinch.scaleSpeed /= ScaleFactor();
    pinch.onPinchStarted.Connect(this, &PhotoController::PinchStarted);
    pinch.onPinchEnded.Connect(this, &PhotoController::PinchEnded);
    pinch.onScaleDiffChanged.Connect(this, &PhotoController::OnManualScale);
    Show();
}

PinchZoomUI& PhotoController::Pinch() const { return engine::Beside<PinchZoomUI>(*this); }

// Falls back to 1 if there is no data or its factor is 0, since callers divide by the result.
float PhotoController::ScaleFactor() {
    const SafeAreaData* data = SafeAreaDataContainer::TryGetData(foundation::Keys::SafeAreaCoreDataKey);
    return data && data->ScaleFactor() != 0 ? data->ScaleFactor() : 1;
}

void PhotoController::Show() {
    image->SetNativeSize();
    const Vec2 view = UiRect::Of(*Owner())->Size(), picture = image->Rect()->Size();
    // Without a size there is nothing to fit, and the divisions below would fail; the limits keep
    // their former values.
    if (picture.x <= 0 || picture.y <= 0)
        return;
    // The tighter side decides: a 2000 x 1000 photo in a 1000 x 800 view gets min(0.5, 0.8) = 0.5,
    // so a pinch stops at 0.25 and closes the photo at 0.325 or below.
    minScale = std::min(view.x / picture.x, view.y / picture.y);
    maxDownscale = minScale * 0.5f;
    closeScale = minScale * 0.65f;
    image->Owner()->SetLocalScale({minScale, minScale});
    image->Rect()->position = {};
    background->color.a = 1;
}

void PhotoController::Close() { Window::Of(*this)->Close(); }

float PhotoController::Scale() const { return image->Owner()->LocalScale().x; }
// The player can enlarge a photo to its own size. A photo that is smaller than the screen is enlarged until it fits.
float PhotoController::LargestScale() const { return std::max(1.0f, minScale); }
// The tolerance is relative to the scale, because a scale that a tween or a pinch has set may
// differ from minScale by a rounding error.
bool PhotoController::IsFitted() const { return std::abs(Scale() - minScale) <= 1e-6f * std::max(Scale(), minScale); }

void PhotoController::ScaleTo(float scale) { engine::Scale(image->Owner(), {scale, scale}, fadeTime).RealTime(); }

void PhotoController::Zoom() {
    if (IsFitted())
        ZoomIn();
    else
        ZoomOut();
}

void PhotoController::OnPress(engine::PointerEvent& event) {
    // A second tap must stop the close that the first one has scheduled, or the photo would close
    // before it could zoom.
    closing.Stop();
    pointers.push_back(event.pointer);
    // The first finger of a new touch clears the flag; a further finger keeps it, so that a drag
    // with several fingers doesn't end as a click.
    draged = draged && pointers.size() > 1;
    engine::StopTweens(image->Owner());
}

void PhotoController::OnRelease(engine::PointerEvent& event) {
    std::erase(pointers, event.pointer);
    if (!pointers.empty())
        return;
    closeBlocked = false;
    engine::Fade(background.Get(), 1, fadeTime).RealTime();
    Pinch().SetDetectEnabled(true);
    if (std::exchange(onClose, false))
        Close();
}

// The first click schedules the close 0.2 seconds ahead. The second zooms instead, as its press
// has already stopped that close.
void PhotoController::OnClick(engine::PointerEvent&) {
    if (draged)
        return;
    if (++clickCount == 1) {
        closing = engine::Later(this, 0.2f, [this] { Close(); }).RealTime();
    } else {
        clickCount = 0;
        Zoom();
    }
}

void PhotoController::OnDrag(engine::PointerEvent& event) {
    // In canvas units: a photo that is pulled by reactDelta closes when it is released; at closeDelta, its background
    // is invisible.
    constexpr float reactDelta = 100, closeDelta = 150;
    draged = true;
    clickCount = 0;
    // Once a pinch has been part of the touch, it can't become a closing swipe until all fingers
    // are up.
    closeBlocked |= Pinch().InPinch();
    if (closeBlocked || !IsFitted())
        return;
    const float pulled = std::abs(event.position.y - event.pressPosition.y) / ScaleFactor();
    onClose = pulled >= reactDelta;
    if (!onClose)
        return;
    Pinch().SetDetectEnabled(false);
    // A pull of 125 units gives 1 - 25 / 50 = 0.5, so the background fades between 100 and 150.
    // OnRelease brings it back and turns pinch detection on again.
    background->color.a = 1 - std::min((pulled - reactDelta) / (closeDelta - reactDelta), 1.0f);
}

void PhotoController::PinchStarted() {
    engine::Beside<engine::ScrollView>(*this).SetEnabled(false);
    // A zoom tween that is still running would overwrite the scale set by the pinch.
    engine::StopTweens(image->Owner());
}

void PhotoController::OnManualScale(float difference) {
    if (difference == 0)
        return;
    // The difference is subtracted, so a positive one makes the photo smaller.
    const float scale = std::clamp(Scale() - difference, maxDownscale, LargestScale());
    // The photo may be moved by half of what it has gained over its fitted size: 2000 wide at
    // scale 0.75 with a minScale of 0.5, it may move 250 to either side. At minScale or below,
    // this is 0 and the photo is centered.
    const Vec2 reach = image->Rect()->Size() * (std::max(scale - minScale, 0.0f) / 2);
    Vec2& place = image->Rect()->position;
    place = {std::clamp(place.x, -reach.x, reach.x), std::clamp(place.y, -reach.y, reach.y)};
    image->Owner()->SetLocalScale({scale, scale});
}

void PhotoController::PinchEnded() {
    engine::Beside<engine::ScrollView>(*this).SetEnabled(true);
    if (Scale() <= closeScale)
        Close();
    else if (Scale() < minScale)
        ZoomOut();
}

}  // namespace framework
