#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Archive.h"

namespace engine {
struct Sprite;
}

namespace framework {

// The game's own emoji: pictures in one atlas, named after their characters' codes. Without them, the device's emoji
// are used.
class EmojiSpritesConfig {
public:
    void Describe(engine::Archive& archive);

    std::string AtlasPath;
    std::string Template = "{0}";  // turns a picture's name into its path
    std::vector<std::string> Paths;

    // spriteName: "1f600", or "1f1e9-1f1ea" for a flag. Returns null if there is no such emoji.
    engine::Asset<engine::Sprite> GetSpriteByName(std::string_view spriteName) const;

    static std::string NameOf(std::string_view element);
};

}  // namespace framework
