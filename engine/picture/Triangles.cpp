#include "engine/picture/Triangles.h"

#include <SDL.h>
#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <utility>

namespace engine {

namespace {

using Wide = std::int64_t;

constexpr std::uint32_t half = 0x00FF00FF;  // selects two channels of a colour
constexpr int fine = 256;  // positions are rounded to 256ths of a pixel, so that computations are exact

// Multiplies a colour by a share from 0 to 255.
std::uint32_t Scaled(std::uint32_t color, std::uint32_t share) {
    const auto scale = [&](std::uint32_t two) {
        const std::uint32_t product = (two & half) * share + 0x00800080;
        return (product + (product >> 8 & half)) >> 8 & half;
    };
    return scale(color) | scale(color >> 8) << 8;
}

// Mixes two colours; the share is in 256ths.
std::uint32_t Between(std::uint32_t a, std::uint32_t b, std::uint32_t share) {
    const auto mix = [&](std::uint32_t one, std::uint32_t other) {
        return ((one & half) * (256 - share) + (other & half) * share) >> 8 & half;
    };
    return mix(a, b) | mix(a >> 8, b >> 8) << 8;
}

std::uint32_t Times(std::uint32_t a, std::uint32_t b) {
    std::uint32_t product = 0;
    for (int shift = 0; shift < 32; shift += 8)
        product |= ((a >> shift & 0xFF) * (b >> shift & 0xFF) + 127) / 255 << shift;
    return product;
}

std::uint32_t Sum(std::uint32_t a, std::uint32_t b) {
    std::uint32_t sum = 0;
    for (int shift = 0; shift < 32; shift += 8)
        sum |= std::min((a >> shift & 0xFF) + (b >> shift & 0xFF), 255u) << shift;
    return sum;
}

void Join(std::uint32_t& pixel, std::uint32_t color, Joining joining) {
    const std::uint32_t alpha = color >> 24;
    switch (joining) {
        case Joining::Over:
            if (alpha == 255)
                pixel = color;
            else if (alpha > 0)
                pixel = Scaled(color | 0xFF000000, alpha) + Scaled(pixel, 255 - alpha);
            break;
        case Joining::Premultiplied:
            pixel = Sum(color, Scaled(pixel, 255 - alpha));
            break;
        case Joining::Add:
            pixel = Sum(pixel, Scaled(color, alpha) & 0x00FFFFFF);
            break;
        case Joining::Multiply:
            pixel = (pixel & 0xFF000000) | (Sum(Times(color, pixel), Scaled(pixel, 255 - alpha)) & 0x00FFFFFF);
            break;
    }
}

// Does the same as Join with Joining::Over, but for a whole row and without checks for each pixel.
void JoinRow(std::uint32_t* pixels, const std::uint32_t* colors, int count) {
    for (int i = 0; i < count; ++i) {
        const std::uint32_t alpha = colors[i] >> 24;
        pixels[i] = Scaled(colors[i] | 0xFF000000, alpha) + Scaled(pixels[i], 255 - alpha);
    }
}

void JoinRow(std::uint32_t* pixels, std::uint32_t color, int count) {
    const std::uint32_t alpha = color >> 24, share = Scaled(color | 0xFF000000, alpha);
    for (int i = 0; i < count; ++i)
        pixels[i] = share + Scaled(pixels[i], 255 - alpha);
}

// If a row shows the picture's pixels without scaling, returns the place where they begin. Otherwise returns null, and
// the row must be sampled.
const std::uint32_t* StraightRow(const Picture& picture, int x, int y, int stepX, int stepY, int count) {
    x += 128;
    y += 128;
    const bool isStraight = stepX == 1 << 16 && stepY == 0 && (x >> 8 & 0xFF) == 0 && (y >> 8 & 0xFF) == 0;
    const int left = x >> 16, top = y >> 16;
    return isStraight && left >= 0 && left + count <= picture.width && top >= 0 && top < picture.height
               ? &picture.pixels[static_cast<std::size_t>(top) * picture.width + left]
               : nullptr;
}

// Returns the smoothed colour at a position, which is given in 65,536ths of a pixel.
std::uint32_t Sample(const Picture& picture, int x, int y) {
    x += 128;  // a tolerance for rounding errors that add up over the steps
    y += 128;
    const int left = x >> 16, top = y >> 16;
    const std::uint32_t across = x >> 8 & 0xFF, down = y >> 8 & 0xFF;
    const int lastX = picture.width - 1, lastY = picture.height - 1;
    const int x0 = std::clamp(left, 0, lastX), y0 = std::clamp(top, 0, lastY);
    if ((across | down) == 0)
        return picture.At(x0, y0);
    const int x1 = std::clamp(left + 1, 0, lastX), y1 = std::clamp(top + 1, 0, lastY);
    return Between(Between(picture.At(x0, y0), picture.At(x1, y0), across),
                   Between(picture.At(x0, y1), picture.At(x1, y1), across), down);
}

Wide DividedDown(Wide a, Wide b) {  // rounds down; b must be positive
    return a >= 0 ? a / b : -((-a + b - 1) / b);
}

// One side of a triangle. If two triangles share a side, pixels exactly on it belong to the lower or the right one.
class Side {
public:
    Side(std::array<Wide, 2> from, std::array<Wide, 2> to)
        : from(from), dx(to[0] - from[0]), dy(to[1] - from[1]), bias(dy < 0 || (dy == 0 && dx > 0) ? 0 : -1) {}

    void Narrow(int row, int& first, int& end) const {
        const Wide y = static_cast<Wide>(row) * fine + fine / 2 - from[1];
        // At least 0 if pixel 0 is inside this side. The value falls by dy * fine with each pixel.
        const Wide atZero = dx * y - dy * (fine / 2 - from[0]) + bias;
        const Wide step = dy * fine;
        if (step == 0) {
            if (atZero < 0)
                end = first;
        } else if (step > 0) {
            end = static_cast<int>(std::clamp<Wide>(DividedDown(atZero, step) + 1, first, end));
        } else {
            first = static_cast<int>(std::clamp<Wide>(-DividedDown(atZero, -step), first, end));
        }
    }

private:
    std::array<Wide, 2> from;
    Wide dx, dy, bias;
};

class Slope {
public:
    Slope(const std::array<std::array<Wide, 2>, 3>& at, double a, double b, double c) {
        const auto x = [&](int i) { return static_cast<double>(at[i][0]) / fine; };
        const auto y = [&](int i) { return static_cast<double>(at[i][1]) / fine; };
        const double area = (x(1) - x(0)) * (y(2) - y(0)) - (x(2) - x(0)) * (y(1) - y(0));
        perX = ((b - a) * (y(2) - y(0)) - (c - a) * (y(1) - y(0))) / area;
        perY = ((c - a) * (x(1) - x(0)) - (b - a) * (x(2) - x(0))) / area;
        start = a + perX * (0.5 - x(0)) + perY * (0.5 - y(0));
    }

    double At(int x, int y) const { return start + perX * x + perY * y; }
    double perX, perY;

private:
    double start;
};

std::uint32_t Packed(const SDL_Color& color) {
    return static_cast<std::uint32_t>(color.a) << 24 | static_cast<std::uint32_t>(color.r) << 16 |
           static_cast<std::uint32_t>(color.g) << 8 | color.b;
}

int Fixed(double value) { return static_cast<int>(std::lround(std::clamp(value, -16000.0, 16000.0) * 65536)); }

void DrawTriangle(Picture& target, const SDL_Rect& clip, std::array<const SDL_Vertex*, 3> corners,
                  const Picture* texture, Joining joining) {
    std::array<std::array<Wide, 2>, 3> at;
    const auto place = [&] {
        for (int i = 0; i < 3; ++i)
            at[i] = {std::llround(corners[i]->position.x * fine), std::llround(corners[i]->position.y * fine)};
        return (at[1][0] - at[0][0]) * (at[2][1] - at[0][1]) - (at[2][0] - at[0][0]) * (at[1][1] - at[0][1]);
    };
    const Wide area = place();
    if (area == 0)
        return;
    if (area < 0) {
        std::swap(corners[1], corners[2]);
        place();
    }
    const Side sides[] = {{at[0], at[1]}, {at[1], at[2]}, {at[2], at[0]}};

    const auto slope = [&](auto value) {
        return Slope(at, value(*corners[0]), value(*corners[1]), value(*corners[2]));
    };
    const double width = texture ? texture->width : 0, height = texture ? texture->height : 0;
    const Slope u = slope([&](const SDL_Vertex& v) { return v.tex_coord.x * width - 0.5; });
    const Slope v = slope([&](const SDL_Vertex& v) { return v.tex_coord.y * height - 0.5; });
    const std::uint32_t color = Packed(corners[0]->color);
    const bool isEven = color == Packed(corners[1]->color) && color == Packed(corners[2]->color);
    const Slope channels[] = {
        slope([](const SDL_Vertex& v) { return v.color.b; }), slope([](const SDL_Vertex& v) { return v.color.g; }),
        slope([](const SDL_Vertex& v) { return v.color.r; }), slope([](const SDL_Vertex& v) { return v.color.a; })};

    const auto [low, high] = std::minmax({at[0][1], at[1][1], at[2][1]});
    const int top = static_cast<int>(std::max<Wide>(DividedDown(low, fine), clip.y));
    const int bottom = static_cast<int>(std::min<Wide>(DividedDown(high, fine) + 1, clip.y + clip.h));
    for (int y = top; y < bottom; ++y) {
        int first = clip.x, end = clip.x + clip.w;
        for (const Side& side : sides)
            side.Narrow(y, first, end);
        if (first >= end)
            continue;
        std::uint32_t* pixel = &target.At(first, y);
        int sampleX = Fixed(u.At(first, y)), sampleY = Fixed(v.At(first, y));
        const int stepX = Fixed(u.perX), stepY = Fixed(v.perX);
        if (joining == Joining::Over && isEven) {
            // Plain areas use a single white point of the texture.
            const bool isPlain = !texture || (stepX == 0 && stepY == 0);
            const std::uint32_t* row = !isPlain && color == 0xFFFFFFFF
                                           ? StraightRow(*texture, sampleX, sampleY, stepX, stepY, end - first)
                                           : nullptr;
            if (row)
                JoinRow(pixel, row, end - first);
            else if (isPlain)
                JoinRow(pixel, texture ? Times(Sample(*texture, sampleX, sampleY), color) : color, end - first);
            if (row || isPlain)
                continue;
        }
        for (int x = first; x < end; ++x, ++pixel, sampleX += stepX, sampleY += stepY) {
            std::uint32_t shown = color;
            if (!isEven) {
                shown = 0;
                for (int i = 0; i < 4; ++i)
                    shown |= static_cast<std::uint32_t>(std::clamp(channels[i].At(x, y) + 0.5, 0.0, 255.0)) << 8 * i;
            }
            if (texture) {
                const std::uint32_t texel = Sample(*texture, sampleX, sampleY);
                if (texel >> 24 == 0)
                    continue;
                shown = shown == 0xFFFFFFFF ? texel : Times(texel, shown);
            }
            Join(*pixel, shown, joining);
        }
    }
}

}  // namespace

void Fill(Picture& target, std::uint32_t argb) { std::fill(target.pixels.begin(), target.pixels.end(), argb); }

void DrawTriangles(Picture& target, const SDL_Rect& clip, std::span<const SDL_Vertex> corners,
                   std::span<const int> triangles, const Picture* texture, Joining joining) {
    for (std::size_t i = 0; i + 3 <= triangles.size(); i += 3)
        DrawTriangle(target, clip, {&corners[triangles[i]], &corners[triangles[i + 1]], &corners[triangles[i + 2]]},
                     texture, joining);
}

}  // namespace engine
