#pragma once

#include <array>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"
#include "engine/touch/PointerHandlers.h"
#include "framework/uikit/controls/UiEvents.h"

namespace framework {

class PinchZoomUI : public engine::Component, public engine::PressHandler, public engine::DragHandler {
public:
    void Describe(engine::Archive& archive) override;
    void OnLateUpdate() override;
    void OnDisable() override { pointers.clear(); }
    void OnDestroy() override;

    float scaleSpeed = 0.001f;  // the change of the scale for each pixel by which the fingers' distance changes
    engine::BoundEvent<> onPinchStarted, onPinchEnded;
    FloatEvent onScaleDiffChanged;  // raised with the change of the scale; negative: the fingers move apart

    bool DetectEnabled() const { return detects; }
    void SetDetectEnabled(bool on);
    float ScaleDiff() const { return scaleDiff; }
    void SetScaleDiff(float next);
    bool InPinch() const { return inPinch; }

    void OnPress(engine::PointerEvent& event) override;
    void OnRelease(engine::PointerEvent& event) override;
    void OnDrag(engine::PointerEvent& event) override;

private:
    struct Finger {
        engine::Vec2 position, delta;  // in pixels; delta: the movement in this frame
    };

    bool detects = true, inPinch = false, needRecalc = false;
    float scaleDiff = 0;
    std::vector<int> pointers;
    std::array<Finger, 2> fingers;
};

}  // namespace framework
