#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/picture/Sprite.h"

namespace engine {

// Draws sprites in a larger size if those on the atlas page would look blurred.
class LargeSprites {
public:
    static LargeSprites& Get();

    // If a larger drawing wouldn't look sharper, or the game runs without a renderer, this returns the sprite itself. A
    // larger sprite may take a few frames until it can be drawn, and exists as long as somebody uses it.
    std::shared_ptr<const Sprite> For(const std::shared_ptr<const Sprite>& sprite, float pixelsPerUnit);

private:
    std::map<std::pair<std::string, int>, std::weak_ptr<const Sprite>> known;
};

}  // namespace engine
