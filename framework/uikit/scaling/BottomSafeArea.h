#pragma once

#include <optional>

#include "framework/uikit/scaling/SafeAreaElement.h"

namespace framework {

// Sets the scale of canvas particles to the number of pixels in a canvas unit.
class UIParticleScale : public SafeAreaElement {
    void UpdatePaddings() override;
};

// Makes an element smaller, so that it ends above the unsafe area at the screen's lower edge. Its content shrinks
// evenly.
class BottomSafeAreaOffsetWithScale : public SafeAreaElement {
public:
    void OnLateUpdate() override;

    std::optional<float> Scale() const { return scale; }
    void SetScale(std::optional<float> next);
    engine::Event<std::optional<float>> ScaleUpdated;

protected:
    void UpdatePaddings() override { isScaleCurrent = false; }

private:
    bool isScaleCurrent = true;
    std::optional<float> scale;
};

// Extends an element down to the screen's lower edge, inside a parent that was shrunk by BottomSafeAreaOffsetWithScale.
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
