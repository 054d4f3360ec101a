#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/picture/Picture.h"

struct FT_FaceRec_;
struct FT_LibraryRec_;
struct hb_font_t;

namespace engine {

// A font of coloured emoji. One picture can stand for several characters.
class PictureFont {
public:
    explicit PictureFont(const std::string& file);
    PictureFont(const PictureFont&) = delete;
    PictureFont& operator=(const PictureFont&) = delete;
    ~PictureFont();

    Picture Draw(std::u32string_view characters) const;  // an empty picture if the characters are no single emoji

private:
    std::uint32_t Find(std::u32string_view characters) const;

    struct CloseLibrary {
        void operator()(FT_LibraryRec_* library) const;
    };
    struct CloseFont {
        void operator()(hb_font_t* font) const;
    };

    std::unique_ptr<FT_LibraryRec_, CloseLibrary> library;
    FT_FaceRec_* face = nullptr;
    std::unique_ptr<hb_font_t, CloseFont> shapes;
};

}  // namespace engine
