/*
 * Turns the size of the screen in pixels, or its density, into one number: the pixels per canvas
 * unit. ScaleFor takes both as arguments and changes no field, so it can be called at any time and
 * as often as needed. Describe names the settings it reads to an Archive, and Join enters the
 * scaler in the UiParts.
 */
#include "engine/canvas/CanvasScaler.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Archive.h"

namespace engine {

namespace {

constexpr float least = 0.001f;  // the smallest scale; with 0, touches couldn't be converted back to canvas units

float UnitsPerInch(CanvasScaler::Unit unit) {
    switch (unit) {
        case CanvasScaler::Unit::Centimeters:
            return 2.54f;
        case CanvasScaler::Unit::Millimeters:
            return 25.4f;
        case CanvasScaler::Unit::Inches:
            return 1;
        case CanvasScaler::Unit::Points:
            return 72;
        case CanvasScaler::Unit::Picas:
            return 6;
    }
    return 72;
}

}  // namespace

void CanvasScaler::Describe(Archive& archive) {
    archive("mode", mode)("fit", fit)("unit", unit)("scaleFactor", scaleFactor)("reference", reference)("match", match)(
        "fallbackDensity", fallbackDensity);
}

void CanvasScaler::Join(UiParts& parts) {
    // The first scaler that joins wins; a second one is ignored.
    if (!parts.scaler)
        parts.scaler = this;
}

float CanvasScaler::ScaleFor(Vec2 pixels, float density) const {
    float scale = scaleFactor;
    if (mode == Mode::Physical) {
        // For example, 96 dots per inch with points give 96 / 72 = 1.33 pixels per unit.
        scale = (density > 0 ? density : fallbackDensity) / UnitsPerInch(unit);
    } else if (mode == Mode::Screen) {
        // A reference side below 1 counts as 1, so there is no division by zero.
        const float width = pixels.x / std::max(reference.x, 1.0f);
        const float height = pixels.y / std::max(reference.y, 1.0f);
        switch (fit) {
            case Fit::Match: {
                // Mixes the logarithms, so that half the width and twice the height balance each other.
                const float share = match > 0 ? std::min(match, 1.0f) : 0;
                // For 1600 x 600 pixels, a reference of 800 x 600 and a match of 0.5, the ratios
                // are 2 and 1, their logarithms 1 and 0, and the scale is 2 to the power of 0.5 =
                // 1.41.
                scale = std::exp2(Mix(std::log2(width), std::log2(height), share));
                break;
            }
            case Fit::Expand:
                // With the smaller ratio, the canvas has at least as many units as the reference
                // on both axes; with the larger one (Shrink), at most as many.
                scale = std::min(width, height);
                break;
            case Fit::Shrink:
                scale = std::max(width, height);
                break;
        }
    }
    return scale > least ? scale : least;  // also replaces NaN
}

}  // namespace engine
