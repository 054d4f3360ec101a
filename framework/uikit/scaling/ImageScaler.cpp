/*
 * Fills an image once from the atlas registered for its key, then removes the component. A
 * ScalerKey on the same object sets that key in OnCreate, so that OnStart can use it, and removes
 * itself too.
 */
#include "framework/uikit/scaling/ImageScaler.h"

#include "engine/base/Archive.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Pick.h"
#include "framework/uikit/scaling/Atlas.h"
#include "framework/uikit/scaling/UICache.h"

namespace framework {

void ImageScaler::Describe(engine::Archive& archive) { archive("key", key)("spriteName", spriteName)("image", image); }

void ImageScaler::OnStart() {
    if (!image)
        image = Owner()->Get<engine::Image>();
    // A picture that is already set is kept.
    if (!image || image->sprite)
        engine::Destroy(this);
    else
        Start(Fill());
}

engine::Task<> ImageScaler::Fill() {
    const std::shared_ptr<Atlas> atlas = UICache::Instance().TakeAtlas(key);
    if (!atlas)
        co_return;
    const Atlas::SpritePointer sprite = co_await atlas->Get(spriteName);
    // The image may have been destroyed during the wait.
    if (image)
        image->sprite = sprite;
    engine::Destroy(this);
}

void ScalerKey::OnCreate() {
    if (auto* scaler = Owner()->Get<ImageScaler>())
        scaler->key = Key();
    engine::Destroy(this);
}

}  // namespace framework
