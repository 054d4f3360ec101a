/*
 * Converts between the screen's size, a scale factor and the picture scales from x2 to x5.
 */
#include "framework/uikit/scaling/Scale.h"

#include <algorithm>

#include "engine/base/Enums.h"
#include "engine/screen/Screen.h"

namespace framework::ScaleUtils {

std::string FolderName(Scale scale) { return engine::NameOf(scale); }

Scale Nearest(float factor) {
    // Clamping comes first, so the cast, which drops the fraction, yields a defined scale: 1.2
    // gives x2, 3.9 gives x3 and 7 gives x5.
    return static_cast<Scale>(std::clamp(factor, static_cast<float>(minScale), static_cast<float>(maxScale)));
}

float Fitting(engine::Vec2 reference) {
    const engine::Screen& screen = engine::Screen::Get();
    // The smaller ratio is taken so that neither side of the reference exceeds the screen.
    return std::min(static_cast<float>(screen.width) / reference.x, static_cast<float>(screen.height) / reference.y);
}

}  // namespace framework::ScaleUtils
