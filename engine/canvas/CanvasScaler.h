#pragma once

#include "engine/base/Numbers.h"
#include "engine/canvas/UiPart.h"

namespace engine {

// How many pixels a unit of the root canvas has. Without one: a single pixel.
class CanvasScaler : public UiPart {
public:
    enum class Mode { Constant, Screen, Physical };
    enum class Fit { Match, Expand, Shrink };
    enum class Unit { Centimeters, Millimeters, Inches, Points, Picas };

    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;

    Mode mode = Mode::Constant;
    Fit fit = Fit::Match;
    Unit unit = Unit::Points;
    float scaleFactor = 1;       // Constant
    Vec2 reference{800, 600};    // Screen
    float match = 0;             // Screen: 0 = width decides, 1 = height
    float fallbackDensity = 96;  // Physical, for an unknown density

    float ScaleFor(Vec2 pixels, float density) const;
};

}  // namespace engine
