#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Archive.h"

namespace engine {
struct Sprite;
}

namespace framework {

// Emoji of the game's own: pictures of one atlas, named by the characters for which they stand. Without any, the
// device's own are shown.
class EmojiSpritesConfig {
public:
    void Describe(engine::Archive& archive);

    std::string AtlasPath;           // "sprites/emoji"
    std::string Template = "{0}";    // makes an address of a picture's name
    std::vector<std::string> Paths;  // the addresses of all that there are

    // "1f600"; "1f1e9-1f1ea" for a flag. None: that is no emoji here.
    engine::Asset<engine::Sprite> GetSpriteByName(std::string_view spriteName) const;

    static std::string NameOf(std::string_view element);  // of a character with its marks
};

}  // namespace framework
