#pragma once

#include <vector>

#include "framework/uikit/scaling/SafeAreaElement.h"

namespace framework {

enum class SafeAreaSide { Left = 1, Right = 2, Top = 4, Bottom = 8 };

// Keeps clear on some sides only. What moves there, and which way, is up to the kinds below.
class SafeAreaSidedElement : public SafeAreaElement {
public:
    void Describe(engine::Archive& archive) override;

    std::vector<SafeAreaSide> sides;

protected:
    struct Insets {
        float left = 0, right = 0, top = 0, bottom = 0;  // 0 on the other sides
    };
    Insets Wanted() const;
    void MoveEdges(float inward);
    void MoveBy(float inward);
    void Pad(float inward);
};

class SafeAreaOffset : public SafeAreaSidedElement {  // the edges move inward
    void UpdatePaddings() override { MoveEdges(1); }
};

class SafeAreaNegativeOffset : public SafeAreaSidedElement {  // the edges move outward, such as a background's
    void UpdatePaddings() override { MoveEdges(-1); }
};

class SafeAreaPos : public SafeAreaSidedElement {  // the whole moves inward
    void UpdatePaddings() override { MoveBy(1); }
};

class SafeAreaNegativePos : public SafeAreaSidedElement {
    void UpdatePaddings() override { MoveBy(-1); }
};

class SafeAreaSize : public SafeAreaSidedElement {  // grows by the insets
    void UpdatePaddings() override;
};

class SafeAreaLayoutGroup : public SafeAreaSidedElement {  // the layout group beside it keeps its children away
    void UpdatePaddings() override { Pad(1); }
};

class SafeAreaNegativeLayoutGroup : public SafeAreaSidedElement {
    void UpdatePaddings() override { Pad(-1); }
};

class SafeAreaLayoutElementSize : public SafeAreaSidedElement {  // the LayoutItem beside it asks for more
    void UpdatePaddings() override;
};

}  // namespace framework
