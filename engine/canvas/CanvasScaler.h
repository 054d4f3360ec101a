#pragma once

#include "engine/base/Numbers.h"
#include "engine/canvas/UiPart.h"

namespace engine {

// Decides how many pixels a unit of an Overlay or Camera canvas has. Without a scaler, a unit is one pixel.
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
    float scaleFactor = 1;       // used in Constant mode: pixels per unit
    Vec2 reference{800, 600};    // used in Screen mode: the size of the screen, in units, for which the canvas was made
    float match = 0;             // used with Fit::Match: 0 = the width decides, 1 = the height decides
    float fallbackDensity = 96;  // dots per inch in Physical mode if the screen's density is unknown

    float ScaleFor(Vec2 pixels, float density) const;
};

}  // namespace engine
