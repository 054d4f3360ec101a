#pragma once

#include <map>
#include <memory>
#include <string>

#include "engine/picture/Sprite.h"

namespace engine {

// Drawings that are shown larger than their page has them: each is drawn once more, for that size.
class LargeSprites {
public:
    static LargeSprites& Get();

    // `pixels`: how many a canvas unit of the sprite covers. The sprite itself where that is as sharp, or where nothing
    // is drawn. The larger one is drawn beside the main thread, for as long as somebody holds it.
    std::shared_ptr<const Sprite> For(const std::shared_ptr<const Sprite>& sprite, float pixels);

private:
    std::map<std::pair<std::string, int>, std::weak_ptr<const Sprite>> known;  // by file and pixels of the longer side
};

}  // namespace engine
