#pragma once

#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Numbers.h"

namespace engine {

struct PixelSize {
    int width = 0, height = 0;
    friend bool operator==(PixelSize a, PixelSize b) = default;
};

// Pixels in memory.
struct Picture {
    static constexpr int largest = 4096;  // pixels along a side

    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;  // 0xAARRGGBB, top row first

    Picture() = default;
    Picture(int width, int height, std::uint32_t color = 0);  // too large or negative: empty

    static Picture Load(std::span<const std::byte> file);  // PNG or JPEG up to 4096 x 4096; empty for anything else
    static Picture Load(std::string_view file);            // the file's bytes
    static std::optional<PixelSize> SizeOf(std::span<const std::byte> file);  // from the header alone
    static Picture Drawn(std::string_view svg, PixelSize size);               // an SVG in the largest scale that fits

    std::vector<std::byte> Png() const;

    // As runs of equal pixels: ten times as fast to read as a PNG, for files that only this device sees.
    std::string Runs() const;
    static Picture FromRuns(std::string_view bytes);  // empty for anything else

    bool IsEmpty() const { return pixels.empty(); }
    std::uint32_t& At(int x, int y) { return pixels[static_cast<std::size_t>(y) * width + x]; }
    std::uint32_t At(int x, int y) const { return pixels[static_cast<std::size_t>(y) * width + x]; }
    Picture Part(int x, int y, int width, int height) const;  // clear where it reaches over the edge
    void Put(const Picture& other, int x, int y);             // replaces pixels; what does not fit is left out
    Picture Halved() const;                                   // each pixel the mean of four
    Picture Grey() const;                                     // brightness only
    Picture White() const;                                    // the shape alone
    Picture Premultiplied() const;                            // colours times alpha, as they add up in a target
    Picture Unmultiplied() const;
};

}  // namespace engine
