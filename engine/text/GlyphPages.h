#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/base/Numbers.h"
#include "engine/picture/Mesh.h"
#include "engine/text/TextLayout.h"

namespace engine {

// Draws letters onto pages that all texts share, and keeps them there until the pages are full.
class GlyphPages {
public:
    static GlyphPages& Get();

    GlyphPages();
    ~GlyphPages();

    // Adds the meshes that show a text, in canvas units, y up. `origin` is the lower left corner of the space in which
    // the text was laid out, and `scale` is the number of pixels in a canvas unit.
    void Draw(const TextLayout& layout, const TextStyle& style, const Color& color, Vec2 origin, float scale,
              std::vector<Mesh>& out);

private:
    class Page;
    struct Key {
        const FontFace* face;
        std::uint32_t letter;
        int pixels, outline;  // in eighths of a pixel
        int right;            // offset to the right, in eighths of a pixel
        bool operator==(const Key&) const = default;
    };
    struct Hash {
        std::size_t operator()(const Key& key) const;
    };
    struct Glyph {
        std::shared_ptr<const Texture> page;  // null: nothing is drawn, as for a blank
        Box uv;
        Box pixels;  // relative to the letter's place, y up
    };

    const Glyph& Find(const Key& key);
    static void AddPicture(const TextLayout::Glyph& emoji, float alpha, Vec2 origin, std::vector<Mesh>& out);
    void Add(const TextLayout::Glyph& letter, float outline, bool keepsColor, const Color& color, Vec2 origin,
             float scale, std::vector<Mesh>& out);

    std::unordered_map<Key, Glyph, Hash> glyphs;
    std::vector<std::unique_ptr<Page>> pages;
};

}  // namespace engine
