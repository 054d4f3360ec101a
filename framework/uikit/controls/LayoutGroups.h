#pragma once

#include <tuple>

#include "engine/canvas/GridLayout.h"

namespace Whiskel {

// A grid whose last line, where it is shorter, is aligned by itself: the seventh of seven stands in the middle.
class CustomGridLayoutGroup : public engine::GridLayout {
protected:
    bool AlignsLastLine() const override { return true; }
};

}  // namespace Whiskel

namespace framework {

// The last child stands first.
class ReverseGridLayoutGroup : public engine::GridLayout {
public:
    void ArrangeHeight() override;
};

// All children, also those that are switched off, stand on a circle.
class RadialLayoutGroup : public engine::LayoutGroup {
public:
    void Describe(engine::Archive& archive) override;

    // Degrees, counter-clockwise from the right.
    float minAngle = 0, maxAngle = 360;  // between them lies the part of the circle that is used
    float startAngle = 0;                // of the first child
    float startElementAngle = 0;         // a child turned by its place on the circle is turned by this, too
    float fDistance = 0;                 // the radius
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
