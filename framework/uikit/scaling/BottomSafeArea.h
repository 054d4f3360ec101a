#pragma once

#include <optional>

#include "framework/uikit/scaling/SafeAreaElement.h"

namespace framework {

// Canvas particles keep the size that they have on other canvases.
class UIParticleScale : public SafeAreaElement {
    void UpdatePaddings() override;
};

// Shrinks evenly until the element fits above the screen's lower edge.
class BottomSafeAreaOffsetWithScale : public SafeAreaElement {
public:
    void OnLateUpdate() override;

    std::optional<float> Scale() const { return scale; }
    void SetScale(std::optional<float> next);
    engine::Event<std::optional<float>> ScaleUpdated;

protected:
    void UpdatePaddings() override { changeScale = false; }

private:
    bool changeScale = true;  // done; the sizes are known only after a layout
    std::optional<float> scale;
};

// Reaches down over the screen's lower edge, inside an element that was shrunk so.
class BottomSafeAreaNegativeOffsetWithScale : public SafeAreaElement {
public:
    void UpdateSize(std::optional<float> scale);
    void UpdateBasicSize() { UpdateSize(1); }

protected:
    void UpdatePaddings() override;

private:
    engine::Ref<BottomSafeAreaOffsetWithScale> positiveOffset;
};

class BottomSafeAreaNegativePosWithScale : public SafeAreaElement {
    void UpdatePaddings() override;
};

}  // namespace framework
