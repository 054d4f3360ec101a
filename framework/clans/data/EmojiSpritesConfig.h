#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/Archive.h"

namespace engine {
class PictureFont;
struct Sprite;
}  // namespace engine

namespace framework {

// The pictures of emoji. They come from a font, and are drawn when somebody writes them.
class EmojiSpritesConfig {
public:
    void Describe(engine::Archive& archive);

    // "1f600"; "1f1e9-1f1ea" for a flag. None: that is no emoji here.
    engine::Asset<engine::Sprite> GetSpriteByName(const std::string& spriteName) const;

    static std::string NameOf(std::string_view element);  // a character with its marks, by its code points

private:
    engine::Asset<engine::Sprite> Draw(std::string_view spriteName) const;

    std::string font;  // a file. Without it emoji stay letters
    mutable std::shared_ptr<engine::PictureFont> pictures;
    mutable bool isOpened = false;
    mutable std::map<std::string, engine::Asset<engine::Sprite>> sprites;  // that were asked for
};

}  // namespace framework
