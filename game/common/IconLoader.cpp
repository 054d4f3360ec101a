/*
 * Shows pictures in images and keeps the loaded ones by their asset name. LoadIcon answers from
 * loadedAssets if it can; otherwise it sets the default picture, notes the request in waiting and
 * starts Show, which fills the image later.
 */
#include "game/common/IconLoader.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/data/Log.h"
#include "engine/picture/Sprite.h"

namespace game {

void IconLoader::Describe(engine::Archive& archive) {
    MonoSingleton::Describe(archive);
    archive("defaultSprite", defaultSprite);
}

void IconLoader::LoadIcon(const std::string& assetRef, engine::Ref<engine::Image> img) {
    // This must come before the early returns. If an image asks for A and then for a cached B, the
    // request for A is dropped here, so A can't replace B when it arrives.
    std::erase_if(waiting, [&](const Request& request) { return !request.img || request.img == img; });
    if (!img)
        return;
    if (const auto loaded = loadedAssets.find(assetRef); loaded != loadedAssets.end()) {
        img->sprite = loaded->second;
        return;
    }
    img->sprite = defaultSprite;
    if (!engine::Assets::Get().Exists(assetRef)) {
        engine::Log(engine::LogLevel::Error, "IconLoader: AssetReference runtime key is not valid");
        return;
    }
    waiting.push_back({img, assetRef});
    Start(Show({img, assetRef}));
}

engine::Task<> IconLoader::Show(Request request) {
    const Icon icon = co_await engine::Assets::Get().Load<engine::Sprite>(request.assetRef);
    loadedAssets[request.assetRef] = icon;
    // The list is searched only after the load, because other requests may have changed it
    // meanwhile. Without a match the picture is still kept for later.
    const auto place = std::ranges::find_if(waiting, [&](const Request& other) {
        return other.img && other.img == request.img && other.assetRef == request.assetRef;
    });
    if (place == waiting.end())
        co_return;
    place->img->sprite = icon;
    waiting.erase(place);
}

// Loads that are still running aren't stopped, and they put their pictures back into the map.
void IconLoader::Release() { loadedAssets.clear(); }

}  // namespace game
