#pragma once

#include <cstdint>

#include "engine/base/Numbers.h"

namespace foundation::ColorUtils {

engine::Color FromHex(std::uint32_t color);  // the colour is 0xRRGGBBAA
engine::Color WithAlpha(engine::Color color, float alpha);

}  // namespace foundation::ColorUtils
