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

enum class StickerType { Buyable, Hided };  // the last: only who owns it sees that it exists

struct StickerData {
    std::string Id;
    std::int64_t Price = 0;  // crystals
    engine::Asset<engine::Sprite> Picture;
    framework::StickerType StickerType = framework::StickerType::Buyable;
};

// Brings the packs of stickers. Each is a bundle with its pictures and a "config" that describes them.
class StickersCache {
public:
    explicit StickersCache(std::vector<BundleInfo> bundles) : cachedBundlesInfo(std::move(bundles)) {}

    void LoadStickerBundles();    // nothing while they come, or are there
    void UnloadStickerBundles();  // their memory is free once nobody shows them

    engine::Event<const std::vector<StickerData>&> OnStickerPacksLoaded;  // of all packs, in their order

private:
    engine::Task<> Load();
    void ParseStickerPack(const BundleInfo& info, const engine::Bundle& bundle, std::vector<StickerData>& stickers);

    const std::vector<BundleInfo> cachedBundlesInfo;
    std::vector<std::string> packs;  // that have come
    engine::Ref<BundlerManager> bundler;
    bool loading = false, loaded = false;
    engine::TaskList tasks;
};

}  // namespace framework
