#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>

#include "engine/picture/Picture.h"

struct FT_FaceRec_;
struct FT_LibraryRec_;

namespace engine {

// The letters of one font file. Lengths are shares of the font's size and aren't rounded to pixels, so that lines break
// alike on every screen.
class FontFace {
public:
    struct Drawn {
        Picture picture;  // white, with the shape as alpha
        // The upper left pixel, relative to the letter's place on the base line; `top` counts upward.
        int left = 0, top = 0;
    };

    FontFace(std::string file, const std::string& name);  // `name` is for error messages
    FontFace(const FontFace&) = delete;
    FontFace& operator=(const FontFace&) = delete;
    ~FontFace();

    // Returns the letter's number in this font. If the font doesn't have it, returns 0, which is drawn as an empty
    // frame.
    std::uint32_t Find(char32_t character) const;
    float Advance(std::uint32_t letter) const;
    float Kerning(std::uint32_t letter, std::uint32_t next) const;
    float Ascent() const { return ascent; }
    float LineHeight() const { return lineHeight; }

    // With an outline, the letter and its border are drawn as one shape; `outline` is the border's width in pixels.
    // `right` moves the letter by a fraction of a pixel.
    Drawn Draw(std::uint32_t letter, float pixels, float outline, float right = 0) const;

private:
    struct Close {
        void operator()(FT_LibraryRec_* library) const;
    };
    struct Pair {
        std::uint64_t letters = ~0ull;
        float kerning = 0;
    };

    std::string file;  // the bytes that `face` reads as long as it exists
    std::unique_ptr<FT_LibraryRec_, Close> library;
    FT_FaceRec_* face = nullptr;
    float ascent = 1, lineHeight = 1;
    mutable std::array<Pair, 4096> pairs;
};

}  // namespace engine
