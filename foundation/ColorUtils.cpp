/*
 * Builds colours from packed numbers and replaces their alpha.
 */
#include "foundation/ColorUtils.h"

namespace foundation::ColorUtils {

engine::Color FromHex(std::uint32_t color) {
    // Maps a byte to 0 to 1: 0xFF becomes 1, 0x33 becomes 0.2.
    const auto channel = [color](int shift) { return static_cast<float>(color >> shift & 0xFF) / 255; };
    return {channel(24), channel(16), channel(8), channel(0)};
}

engine::Color WithAlpha(engine::Color color, float alpha) {
    color.a = alpha;
    return color;
}

}  // namespace foundation::ColorUtils
