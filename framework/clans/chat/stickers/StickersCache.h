#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Archive.h"
#include "engine/base/Event.h"
#include "engine/core/TaskList.h"
#include "framework/backend/bundles/BundleInfo.h"

namespace engine {
class Bundle;
struct Sprite;
}  // namespace engine

namespace framework {
class BundlerManager;

// Hided: not for sale, and the panel only shows it to players who own it.
enum class StickerType { Buyable, Hided };

struct StickerData {
    std::string Id;
    std::int64_t Price = 0;  // in crystals
    engine::Asset<engine::Sprite> Picture;
    framework::StickerType StickerType = framework::StickerType::Buyable;
};

// Loads the packs of stickers. Each pack is a bundle that contains the pictures and a "config" that describes them.
class StickersCache {
public:
    explicit StickersCache(std::vector<BundleInfo> bundles) : cachedBundlesInfo(std::move(bundles)) {}

    void LoadStickerBundles();
    void UnloadStickerBundles();  // the memory is freed when nothing shows the pictures any more

    engine::Event<const std::vector<StickerData>&> OnStickerPacksLoaded;

private:
    engine::Task<> Load();
    void ParseStickerPack(const BundleInfo& info, const engine::Bundle& bundle, std::vector<StickerData>& stickers);

    const std::vector<BundleInfo> cachedBundlesInfo;
    std::vector<std::string> packs;
    engine::Ref<BundlerManager> bundler;
    bool loading = false, loaded = false;
    engine::TaskList tasks;
};

}  // namespace framework
