/*
 * Fits elements to the inset at the bottom of the screen, as given by BottomOffset(). One element
 * shrinks itself in a late update and publishes the factor it used. Elements below it in the
 * hierarchy need that factor to reach the edge again, and wait for ScaleUpdated if it isn't known
 * yet.
 */
#include "framework/uikit/scaling/BottomSafeArea.h"

#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasShape.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"

namespace framework {

void UIParticleScale::UpdatePaddings() {
    if (auto* particles = Owner()->Get<engine::CanvasShape>())
        particles->scale = scaleFactor;
}

void BottomSafeAreaOffsetWithScale::OnLateUpdate() {
    if (isScaleCurrent)
        return;
    isScaleCurrent = true;
    engine::Canvas::UpdateAll();
    engine::UiRect& rect = Rect();
    const float before = rect.Size().y;
    rect.SetOffsetMin(rect.OffsetMin() + engine::Vec2{0, BottomOffset()});
    const engine::Vec2 now = rect.Size();
    // Prevents a division by zero. No scale is published in this case, so waiting elements keep
    // waiting.
    if (!(before > 0) || !(now.y > 0))
        return;
    // With height 600 and inset 100, 500 remain and share is 1.2. The size goes back to 600 units,
    // drawn at 1/1.2 of the scale, so it covers 500.
    const float share = before / now.y;
    rect.SetSize(now * share);
    Owner()->SetLocalScale(Owner()->LocalScale() / share);
    SetScale(share);
}

void BottomSafeAreaOffsetWithScale::SetScale(std::optional<float> next) {
    if (next == scale)
        return;
    scale = next;
    ScaleUpdated.Raise(scale);
}

void BottomSafeAreaNegativeOffsetWithScale::UpdatePaddings() {
    constexpr float unseen = 0.001f;
    if (std::abs(BottomOffset()) < unseen)
        return;
    positiveOffset = Owner()->GetAbove<BottomSafeAreaOffsetWithScale>();
    if (!positiveOffset)
        UpdateBasicSize();
    else if (positiveOffset->Scale())
        UpdateSize(positiveOffset->Scale());
    else
        positiveOffset->ScaleUpdated.Connect(this, &BottomSafeAreaNegativeOffsetWithScale::UpdateSize);
}

void BottomSafeAreaNegativeOffsetWithScale::UpdateSize(std::optional<float> scale) {
    if (!scale)
        return;
    engine::UiRect& rect = Rect();
    // Undoes the parent's shrinking: 100 * 1.2 = 120 units in there look like 100 outside.
    rect.SetOffsetMin(rect.OffsetMin() - engine::Vec2{0, BottomOffset() * *scale});
    if (positiveOffset)
        positiveOffset->ScaleUpdated.Disconnect(this);
}

void BottomSafeAreaNegativePosWithScale::UpdatePaddings() {
    const float height = Rect().Size().y, inset = BottomOffset();
    // Height 600 and inset 100 give 600 / 500 * 100 = 120. Equal values would divide by zero.
    if (height != inset)
        Rect().position.y -= height / (height - inset) * inset;
}

}  // namespace framework
