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

    // Returns the sprite itself if a larger one wouldn't look sharper, or if there is no renderer. A larger sprite may
    // need a few frames until it can be drawn.
    std::shared_ptr<const Sprite> For(const std::shared_ptr<const Sprite>& sprite, float pixelsPerUnit);

private:
    std::map<std::pair<std::string, int>, std::weak_ptr<const Sprite>> known;
};

}  // namespace engine
