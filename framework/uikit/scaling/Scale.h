#pragma once

#include <string>

#include "engine/base/Numbers.h"

namespace framework {

// How finely an interface is drawn.
enum class Scale { Undefined, x2 = 2, x3, x4, x5 };

namespace ScaleUtils {

constexpr Scale minScale = Scale::x2, maxScale = Scale::x5;

std::string FolderName(Scale scale);    // "x3": where the pictures of a scale lie
Scale Nearest(float factor);            // the whole one below it, within both ends
float Fitting(engine::Vec2 reference);  // by so much the screen is larger, whichever side fits less

}  // namespace ScaleUtils

}  // namespace framework
