/*
 * Offers a set of components that react to the safe area in different ways: by moving edges,
 * shifting, resizing, padding a layout group or raising a minimum size. They share the choice of
 * sides and the helpers of SafeAreaSidedElement, and differ only in their UpdatePaddings.
 */
#pragma once

#include <vector>

#include "framework/uikit/scaling/SafeAreaElement.h"

namespace framework {

// The values are separate bits, but sides are kept as a list and looked up one by one, so they are
// not combined into a mask.
enum class SafeAreaSide { Left = 1, Right = 2, Top = 4, Bottom = 8 };

class SafeAreaSidedElement : public SafeAreaElement {
public:
    void Describe(engine::Archive& archive) override;

    std::vector<SafeAreaSide> sides;

protected:
    struct Insets {
        float left = 0, right = 0, top = 0, bottom = 0;  // 0 for sides that aren't selected
    };
    // Relies on the values that UpdateSafeArea stores, so it is meant to be called from
    // UpdatePaddings.
    Insets Wanted() const;
    void MoveEdges(float inward);
    void MoveBy(float inward);
    void Pad(float inward);
};

class SafeAreaOffset : public SafeAreaSidedElement {
    void UpdatePaddings() override { MoveEdges(1); }
};

// Lets an element reach out over the insets, for example a background inside a parent that
// SafeAreaOffset has shrunk.
class SafeAreaNegativeOffset : public SafeAreaSidedElement {
    void UpdatePaddings() override { MoveEdges(-1); }
};

class SafeAreaPos : public SafeAreaSidedElement {
    void UpdatePaddings() override { MoveBy(1); }
};

class SafeAreaNegativePos : public SafeAreaSidedElement {
    void UpdatePaddings() override { MoveBy(-1); }
};

// Enlarges sizeDelta by the insets and leaves the position alone.
class SafeAreaSize : public SafeAreaSidedElement {
    void UpdatePaddings() override;
};

class SafeAreaLayoutGroup : public SafeAreaSidedElement {
    void UpdatePaddings() override { Pad(1); }
};

class SafeAreaNegativeLayoutGroup : public SafeAreaSidedElement {
    void UpdatePaddings() override { Pad(-1); }
};

class SafeAreaLayoutElementSize : public SafeAreaSidedElement {
    void UpdatePaddings() override;
};

}  // namespace framework
