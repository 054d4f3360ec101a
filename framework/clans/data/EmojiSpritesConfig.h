#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/Archive.h"

namespace engine {
struct Sprite;
}

namespace framework {

// The pictures of emoji, by their names.
class EmojiSpritesConfig {
public:
    // "1f600"; "1f1e9-1f1ea" for a flag. None: that is no emoji here.
    engine::Asset<engine::Sprite> GetSpriteByName(const std::string& spriteName) const;

    static std::string NameOf(std::string_view element);  // a character with its marks, by its code points

private:
    static engine::Asset<engine::Sprite> Draw(std::string_view spriteName);

    mutable std::map<std::string, engine::Asset<engine::Sprite>> sprites;  // that were asked for
};

}  // namespace framework
