/*
 * Reads sticker bundles one after another and collects their stickers in one list, which
 * OnStickerPacksLoaded delivers when the last bundle is done. LoadStickerBundles starts the Load
 * task, and Load passes each bundle to ParseStickerPack. The flags loading and loaded keep a
 * second load from starting while one runs or after one has finished.
 */
#include "framework/clans/chat/stickers/StickersCache.h"

#include <algorithm>
#include <exception>

#include "engine/data/JsonArchive.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"
#include "engine/picture/Sprite.h"
#include "framework/backend/bundles/BundlerManager.h"

namespace framework {

namespace {

struct StickerConfig {
    void Describe(engine::Archive& archive) {
        archive("id", Id)("price", Price)("picture_path_key", PicturePath)("sticker_type", StickerType);
    }

    std::string Id, PicturePath;
    std::int64_t Price = 0;
    int StickerType = 0;
};

struct StickerPackConfig {
    void Describe(engine::Archive& archive) { archive("id", Id)("stickers", Stickers); }

    std::string Id;
    std::vector<StickerConfig> Stickers;
};

void Warn(const std::string& text) { engine::Log(engine::LogLevel::Warning, "[StickersCache] " + text); }

}  // namespace

void StickersCache::LoadStickerBundles() {
    if (!loading && !loaded && !cachedBundlesInfo.empty())
        tasks.Start(Load());
}

// With no load running this clears loaded, so the next LoadStickerBundles reads the bundles again.
// During a load the flag stays set, because that load still finishes and delivers its list.
void StickersCache::UnloadStickerBundles() { loaded = loading; }

engine::Task<> StickersCache::Load() {
    loading = true;
    if (!bundler)
        bundler = engine::NewObject("StickersBundlerHandler")->Add<BundlerManager>();
    packs.clear();
    std::vector<StickerData> stickers;
    // The try block is inside the loop, so a bundle that throws is reported and the next ones
    // still load.
    for (const BundleInfo& info : cachedBundlesInfo)
        try {
            const auto bundle = co_await bundler->LoadAssetBundleAsync(info);
            if (bundle)
                ParseStickerPack(info, *bundle, stickers);
            else
                Warn("Bundle with id:" + std::to_string(info.Id) + "] Loading Error");
        } catch (const std::exception&) {
            engine::ReportException("StickersCache");
        }
    loading = false;
    loaded = true;
    // The list is local to this task, so a handler must copy what it wants to keep.
    OnStickerPacksLoaded.Raise(stickers);
}

void StickersCache::ParseStickerPack(const BundleInfo& info, const engine::Bundle& bundle,
                                     std::vector<StickerData>& stickers) {
    const auto text = bundle.Load<std::string>("config");
    if (!text)
        return Warn("Bundle with id:" + std::to_string(info.Id) + "] Bundle Config Loading Error");
    const engine::Json tree = engine::ParseJson(*text, info.Name);
    StickerPackConfig pack;
    engine::JsonReader(tree, info.Name).Any(pack);
    // A second offered bundle with the same pack id is skipped whole. One that is not offered goes
    // on, but the check by sticker id below lets it add only new stickers, all of them hidden.
    if (info.IsOffered && std::ranges::find(packs, pack.Id) != packs.end())
        return Warn("Packs already contains pack with id:" + std::to_string(info.Id));
    packs.push_back(pack.Id);
    for (const StickerConfig& sticker : pack.Stickers) {
        // Type 1 hides a sticker even in an offered pack.
        const bool isHidden = sticker.StickerType == 1 || !info.IsOffered;
        if (std::ranges::find(stickers, sticker.Id, &StickerData::Id) == stickers.end())
            stickers.push_back({sticker.Id, sticker.Price, bundle.Load<engine::Sprite>(sticker.PicturePath),
                                isHidden ? StickerType::Hided : StickerType::Buyable});
        else if (info.IsOffered)
            Warn("Stickers Dictionary already contains sticker with id:" + sticker.Id);
    }
}

}  // namespace framework
