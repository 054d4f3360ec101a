#include "engine/picture/Picture.h"

#include <SDL.h>
#include <SDL_image.h>
#include <algorithm>
#include <array>
#include <cstring>
#include <memory>

namespace engine {

namespace {

constexpr std::uint32_t runsMark = 0x534E5552;

struct FreeSurface {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

Picture FromSurface(Surface surface) {
    if (!surface)
        return {};
    if (surface->format->format != SDL_PIXELFORMAT_ARGB8888)
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_ARGB8888, 0));
    if (!surface)
        return {};
    Picture picture(surface->w, surface->h);
    for (int y = 0; y < picture.height; ++y)
        std::memcpy(&picture.At(0, y), static_cast<const char*>(surface->pixels) + y * surface->pitch,
                    static_cast<std::size_t>(picture.width) * 4);
    return picture;
}

unsigned Byte(std::span<const std::byte> file, std::size_t at) { return std::to_integer<unsigned>(file[at]); }

unsigned Big16(std::span<const std::byte> file, std::size_t at) { return Byte(file, at) << 8 | Byte(file, at + 1); }

bool IsPng(std::span<const std::byte> file) {
    return file.size() >= 24 && std::memcmp(file.data(), "\x89PNG\r\n\x1a\n", 8) == 0 &&
           std::memcmp(file.data() + 12, "IHDR", 4) == 0;
}

bool IsJpeg(std::span<const std::byte> file) { return file.size() >= 4 && Big16(file, 0) == 0xFFD8; }

std::optional<PixelSize> JpegSize(std::span<const std::byte> file) {
    std::size_t at = 2;
    while (at + 9 <= file.size()) {
        if (Byte(file, at) != 0xFF)
            return {};
        const unsigned marker = Byte(file, at + 1);
        if (marker == 0xFF) {  // a filling byte
            ++at;
            continue;
        }
        if (marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC)
            return PixelSize{static_cast<int>(Big16(file, at + 7)), static_cast<int>(Big16(file, at + 5))};
        at += 2 + Big16(file, at + 2);
    }
    return {};
}

Sint64 NoSeek(SDL_RWops*, Sint64, int) { return -1; }

std::size_t Append(SDL_RWops* to, const void* from, std::size_t size, std::size_t count) {
    auto& bytes = *static_cast<std::vector<std::byte>*>(to->hidden.unknown.data1);
    const auto* first = static_cast<const std::byte*>(from);
    bytes.insert(bytes.end(), first, first + size * count);
    return count;
}

// The more opaque a pixel is, the more its colour counts.
std::uint32_t Mean(const std::array<std::uint32_t, 4>& pixels) {
    std::uint32_t alpha = 0, sums[3] = {}, plain[3] = {};
    for (const std::uint32_t pixel : pixels) {
        const std::uint32_t a = pixel >> 24;
        alpha += a;
        for (int i = 0; i < 3; ++i) {
            const std::uint32_t value = pixel >> (8 * i) & 0xFF;
            sums[i] += value * a;
            plain[i] += value;
        }
    }
    std::uint32_t mean = (alpha + 2) / 4 << 24;
    for (int i = 0; i < 3; ++i)
        mean |= (alpha ? (sums[i] + alpha / 2) / alpha : plain[i] / 4) << (8 * i);
    return mean;
}

}  // namespace

Picture::Picture(int width, int height, std::uint32_t color) {
    if (width <= 0 || height <= 0 || width > largest || height > largest)
        return;
    this->width = width;
    this->height = height;
    pixels.assign(static_cast<std::size_t>(width) * height, color);
}

std::optional<PixelSize> Picture::SizeOf(std::span<const std::byte> file) {
    std::optional<PixelSize> size;
    if (IsPng(file))
        size = {static_cast<int>(Big16(file, 16) << 16 | Big16(file, 18)),
                static_cast<int>(Big16(file, 20) << 16 | Big16(file, 22))};
    else if (IsJpeg(file))
        size = JpegSize(file);
    if (size && (size->width <= 0 || size->height <= 0))
        return {};
    return size;
}

Picture Picture::Load(std::span<const std::byte> file) {
    // The size is checked first, so that a small file can't cause an allocation of gigabytes.
    const std::optional<PixelSize> size = SizeOf(file);
    if (!size || size->width > largest || size->height > largest)
        return {};
    SDL_RWops* stream = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
    return FromSurface(Surface(IMG_LoadTyped_RW(stream, 1, IsPng(file) ? "PNG" : "JPG")));
}

Picture Picture::Load(std::string_view file) { return Load(std::as_bytes(std::span(file))); }

Picture Picture::Drawn(std::string_view svg, PixelSize size) {
    if (size.width <= 0 || size.height <= 0 || size.width > largest || size.height > largest)
        return {};
    SDL_RWops* stream = SDL_RWFromConstMem(svg.data(), static_cast<int>(svg.size()));
    Surface surface(IMG_LoadSizedSVG_RW(stream, size.width, size.height));
    SDL_RWclose(stream);
    return FromSurface(std::move(surface));
}

std::vector<std::byte> Picture::Png() const {
    std::vector<std::byte> bytes;
    if (IsEmpty())
        return bytes;
    Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(pixels.data()), width, height, 32,
                                                       width * 4, SDL_PIXELFORMAT_ARGB8888));
    SDL_RWops* stream = surface ? SDL_AllocRW() : nullptr;
    if (!stream)
        return bytes;
    stream->type = SDL_RWOPS_UNKNOWN;
    stream->size = [](SDL_RWops*) -> Sint64 { return -1; };
    stream->seek = NoSeek;
    stream->read = [](SDL_RWops*, void*, std::size_t, std::size_t) -> std::size_t { return 0; };
    stream->write = Append;
    stream->close = [](SDL_RWops* closing) {
        SDL_FreeRW(closing);
        return 0;
    };
    stream->hidden.unknown.data1 = &bytes;
    if (IMG_SavePNG_RW(surface.get(), stream, 1) != 0)
        bytes.clear();
    return bytes;
}

// The format is "RUNS", the width, the height, then words of 32 bits. A word is either a count of equal pixels,
// followed by their colour, or, with the highest bit set, a count of different pixels, followed by all their colours.
std::string Picture::Runs() const {
    constexpr std::uint32_t different = 0x80000000;
    std::vector<std::uint32_t> words{runsMark, static_cast<std::uint32_t>(width), static_cast<std::uint32_t>(height)};
    std::size_t open = 0;  // index of the word that counts the present group of different pixels; 0 if there is none
    for (std::size_t i = 0; i < pixels.size();) {
        std::size_t end = i + 1;
        while (end < pixels.size() && pixels[end] == pixels[i])
            ++end;
        if (end - i >= 3) {
            words.insert(words.end(), {static_cast<std::uint32_t>(end - i), pixels[i]});
            open = 0;
        } else {
            if (!open) {
                open = words.size();
                words.push_back(different);
            }
            words[open] += static_cast<std::uint32_t>(end - i);
            words.insert(words.end(), end - i, pixels[i]);
        }
        i = end;
    }
    return {reinterpret_cast<const char*>(words.data()), words.size() * sizeof(std::uint32_t)};
}

Picture Picture::FromRuns(std::string_view bytes) {
    std::vector<std::uint32_t> words(bytes.size() / sizeof(std::uint32_t));
    std::copy_n(bytes.data(), words.size() * sizeof(std::uint32_t), reinterpret_cast<char*>(words.data()));
    if (words.size() < 3 || words[0] != runsMark || words[1] > largest || words[2] > largest)
        return {};
    Picture picture;
    picture.width = static_cast<int>(words[1]), picture.height = static_cast<int>(words[2]);
    const std::size_t area = std::size_t{words[1]} * words[2];
    std::vector<std::uint32_t>& pixels = picture.pixels;
    pixels.reserve(area);
    for (auto at = words.begin() + 3; words.end() - at > 1;) {
        const std::size_t run = *at & 0x7FFFFFFF;
        const bool different = *at++ >> 31;
        if (run > area - pixels.size() || (different && run > static_cast<std::size_t>(words.end() - at)))
            return {};
        if (different)
            pixels.insert(pixels.end(), at, at + static_cast<std::ptrdiff_t>(run));
        else
            pixels.insert(pixels.end(), run, *at);
        at += different ? static_cast<std::ptrdiff_t>(run) : 1;
    }
    return area > 0 && pixels.size() == area ? picture : Picture();
}

Picture Picture::Part(int x, int y, int partWidth, int partHeight) const {
    if (x == 0 && y == 0 && partWidth == width && partHeight == height)
        return *this;
    Picture part(partWidth, partHeight);
    part.Put(*this, -x, -y);
    return part;
}

void Picture::Put(const Picture& other, int x, int y) {
    const int left = std::max(0, -x), right = std::min(other.width, width - x);
    if (left >= right)
        return;
    for (int row = std::max(0, -y); row < other.height && y + row < height; ++row)
        std::copy_n(&other.pixels[static_cast<std::size_t>(row) * other.width + left], right - left,
                    &At(x + left, y + row));
}

Picture Picture::Halved() const {
    Picture half((width + 1) / 2, (height + 1) / 2);
    for (int y = 0; y < half.height; ++y) {
        const int below = std::min(2 * y + 1, height - 1);
        for (int x = 0; x < half.width; ++x) {
            const int next = std::min(2 * x + 1, width - 1);
            half.At(x, y) = Mean({At(2 * x, 2 * y), At(next, 2 * y), At(2 * x, below), At(next, below)});
        }
    }
    return half;
}

Picture Picture::Grey() const {
    Picture grey = *this;
    for (std::uint32_t& pixel : grey.pixels) {
        const std::uint32_t light =
            ((pixel >> 16 & 0xFF) * 77 + (pixel >> 8 & 0xFF) * 150 + (pixel & 0xFF) * 29 + 128) >> 8;
        pixel = (pixel & 0xFF000000) | light * 0x010101;
    }
    return grey;
}

Picture Picture::White() const {
    Picture white = *this;
    for (std::uint32_t& pixel : white.pixels)
        pixel |= 0x00FFFFFF;
    return white;
}

Picture Picture::Premultiplied() const {
    Picture result = *this;
    for (std::uint32_t& pixel : result.pixels) {
        const std::uint32_t alpha = pixel >> 24;
        if (alpha == 255)
            continue;
        std::uint32_t mixed = alpha << 24;
        for (int shift = 0; shift < 24; shift += 8)
            mixed |= ((pixel >> shift & 0xFF) * alpha + 127) / 255 << shift;
        pixel = mixed;
    }
    return result;
}

Picture Picture::Unmultiplied() const {
    Picture result = *this;
    for (std::uint32_t& pixel : result.pixels) {
        const std::uint32_t alpha = pixel >> 24;
        if (alpha == 255 || alpha == 0)
            continue;
        std::uint32_t plain = alpha << 24;
        for (int shift = 0; shift < 24; shift += 8)
            plain |= std::min(255u, ((pixel >> shift & 0xFF) * 255 + alpha / 2) / alpha) << shift;
        pixel = plain;
    }
    return result;
}

}  // namespace engine
