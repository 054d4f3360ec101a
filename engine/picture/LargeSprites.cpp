#include "engine/picture/LargeSprites.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Singles.h"
#include "engine/data/Files.h"
#include "engine/picture/Renderer.h"
#include "engine/picture/SpriteFile.h"
#include "engine/picture/Texture.h"

namespace engine {

namespace {

constexpr float unseen = 1.2f;  // a picture can be stretched by this factor before anybody notices
// Sizes are rounded up to multiples of this number of pixels, so that a slowly growing picture isn't drawn for each
// size.
constexpr float step = 128;
constexpr float largest = 2048;  // pixels; the longer side of a drawing never gets more

}  // namespace

LargeSprites& LargeSprites::Get() { return Singles::Now().Of<LargeSprites>(); }

std::shared_ptr<const Sprite> LargeSprites::For(const std::shared_ptr<const Sprite>& sprite, float pixelsPerUnit) {
    Renderer* renderer = Renderer::Now();
    if (!renderer || !sprite || !sprite->drawing || sprite->size.x <= 0 ||
        !(pixelsPerUnit > sprite->part.size.x / sprite->size.x * unseen))
        return sprite;
    const float longer = std::max(sprite->size.x, sprite->size.y);
    const float wanted = std::min(std::ceil(longer * pixelsPerUnit / step) * step, largest);
    if (wanted <= std::max(sprite->part.size.x, sprite->part.size.y) * unseen)
        return sprite;
    std::weak_ptr<const Sprite>& kept = known[{sprite->drawing->string(), static_cast<int>(wanted)}];
    std::shared_ptr<const Sprite> large = kept.lock();
    if (!large) {
        const PixelSize size{static_cast<int>(std::ceil(sprite->size.x * wanted / longer)),
                             static_cast<int>(std::ceil(sprite->size.y * wanted / longer))};
        Sprite drawn = *sprite;
        drawn.part = {{0, 0}, {static_cast<float>(size.width), static_cast<float>(size.height)}};
        drawn.texture = Texture::Alone(size.width, size.height, [files = &Files::Get(), file = sprite->drawing, size] {
            return SpriteFile::Draw(*file, files->Read(*file).value_or(""), size);
        });
        kept = large = std::make_shared<const Sprite>(std::move(drawn));
    }
    return large;
}

}  // namespace engine
