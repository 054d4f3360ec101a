#include "framework/uikit/controls/PinchZoomUI.h"

#include <algorithm>
#include <utility>

#include "engine/base/Archive.h"
#include "engine/touch/PointerEvent.h"

namespace framework {

void PinchZoomUI::Describe(engine::Archive& archive) {
    archive("scaleSpeed", scaleSpeed)("onPinchStarted", onPinchStarted)("onPinchEnded", onPinchEnded)(
        "onScaleDiffChanged", onScaleDiffChanged);
}

void PinchZoomUI::OnDestroy() {
    if (std::exchange(inPinch, false))
        onPinchEnded.Raise();
}

void PinchZoomUI::SetDetectEnabled(bool on) {
    detects = on;
    if (!on)
        pointers.clear();
}

void PinchZoomUI::SetScaleDiff(float next) {
    scaleDiff = next;
    onScaleDiffChanged.Raise(next);
}

void PinchZoomUI::OnPress(engine::PointerEvent& event) {
    if (!detects)
        return;
    if (pointers.size() < fingers.size())
        fingers[pointers.size()] = {event.position};
    pointers.push_back(event.pointer);
    if (pointers.size() == 2) {
        inPinch = true;
        onPinchStarted.Raise();
    }
}

void PinchZoomUI::OnRelease(engine::PointerEvent& event) {
    if (detects && std::erase(pointers, event.pointer) > 0 && pointers.size() == 1 && std::exchange(inPinch, false))
        onPinchEnded.Raise();
}

void PinchZoomUI::OnDrag(engine::PointerEvent& event) {
    const std::size_t measured = std::min(pointers.size(), fingers.size());
    for (std::size_t i = 0; detects && i < measured; ++i)
        if (pointers[i] == event.pointer) {
            fingers[i] = {event.position, fingers[i].delta + event.delta};
            needRecalc = true;
        }
}

void PinchZoomUI::OnLateUpdate() {
    if (!inPinch || !std::exchange(needRecalc, false))
        return;
    const auto& [a, b] = fingers;
    const float before = Distance(a.position - a.delta, b.position - b.delta), now = Distance(a.position, b.position);
    for (Finger& finger : fingers)
        finger.delta = {};
    SetScaleDiff((before - now) * scaleSpeed);
}

}  // namespace framework
