#pragma once

#include <string>

#include "engine/base/Numbers.h"

namespace framework {

// The resolution of an interface's pictures.
enum class Scale { Undefined, x2 = 2, x3, x4, x5 };

namespace ScaleUtils {

constexpr Scale minScale = Scale::x2, maxScale = Scale::x5;

std::string FolderName(Scale scale);    // such as "x3"
Scale Nearest(float factor);            // rounds down
float Fitting(engine::Vec2 reference);  // how many times the reference fits on the screen

}  // namespace ScaleUtils

}  // namespace framework
