#pragma once

#include <tuple>

#include "engine/canvas/GridLayout.h"

namespace Whiskel {

// A grid that aligns its last line separately: with seven elements in lines of three, a centred grid has the seventh in
// the middle.
class CustomGridLayoutGroup : public engine::GridLayout {
protected:
    bool AlignsLastLine() const override { return true; }
};

}  // namespace Whiskel

namespace framework {

class ReverseGridLayoutGroup : public engine::GridLayout {
public:
    void ArrangeHeight() override;
};

// Also places inactive children.
class RadialLayoutGroup : public engine::LayoutGroup {
public:
    void Describe(engine::Archive& archive) override;

    // Angles are in degrees, counter-clockwise from the right. The children are spread evenly over maxAngle - minAngle.
    float minAngle = 0, maxAngle = 360;  // only their difference matters
    float startAngle = 0;
    float startElementAngle = 0;  // added to the turn of the children if autoRotateChild is set
    float fDistance = 0;          // the circle's radius
    bool autoRotateChild = false;

    void ResetChildRotation();

    bool AsksForLayout() override;
    void MeasureWidth() override { PlaceChildren(); }
    void ArrangeWidth() override {}
    void MeasureHeight() override { PlaceChildren(); }
    void ArrangeHeight() override {}

private:
    void PlaceChildren();

    std::tuple<float, float, float, float, float, bool, std::size_t> seen;
};

}  // namespace framework
