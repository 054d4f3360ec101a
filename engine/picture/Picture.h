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

struct Picture {
    static constexpr int largest = 4096;  // pixels along a side

    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;  // 0xAARRGGBB, top row first

    Picture() = default;
    Picture(int width, int height, std::uint32_t color = 0);  // empty if the size is negative or too large

    // Reads a PNG or JPEG file of up to 4096 x 4096 pixels; for all others the result is empty.
    static Picture Load(std::span<const std::byte> file);
    static Picture Load(std::string_view file);  // takes the file's content, not its name
    static std::optional<PixelSize> SizeOf(std::span<const std::byte> file);
    // Draws an SVG in the largest scale that fits into the size.
    static Picture Drawn(std::string_view svg, PixelSize size);

    std::vector<std::byte> Png() const;

    // The picture as runs of equal pixels, which are read ten times as fast as a PNG. Only for files that never leave
    // the device.
    std::string Runs() const;
    static Picture FromRuns(std::string_view bytes);  // an empty picture if the bytes aren't valid

    bool IsEmpty() const { return pixels.empty(); }
    std::uint32_t& At(int x, int y) { return pixels[static_cast<std::size_t>(y) * width + x]; }
    std::uint32_t At(int x, int y) const { return pixels[static_cast<std::size_t>(y) * width + x]; }
    Picture Part(int x, int y, int width, int height) const;  // areas outside the picture are transparent
    void Put(const Picture& other, int x, int y);             // replaces pixels, and ignores those outside this picture
    Picture Halved() const;
    Picture Grey() const;
    Picture White() const;
    Picture Premultiplied() const;  // colours multiplied by alpha, as a target stores them
    Picture Unmultiplied() const;
};

}  // namespace engine
