#include "game/data/BundleUtils.h"

#include <exception>
#include <map>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/data/Log.h"
#include "framework/backend/content/ContentFiles.h"

namespace game {

namespace {

using engine::Asset;
using engine::Record;

constexpr std::pair<std::string_view, std::string_view> bundleKeys[] = {{BundleKeys::quests, AssetKeys::questsConfig}};

struct Loaded {
    bool inited = false;
    std::map<std::string_view, Asset<Record>> assets;
    std::map<std::filesystem::path, engine::Bundle> bundles;
};

Loaded& Now() { return engine::Singles::Now().Of<Loaded>(); }

}  // namespace

void BundleUtils::Init() {
    if (std::exchange(Now().inited, true))
        return;
    for (const auto& [bundle, asset] : bundleKeys)
        Now().assets[asset] = Load(bundle, asset);
    ClearLoadedBundles();
}

void BundleUtils::ClearLoadedBundles() { Now().bundles.clear(); }

std::filesystem::path BundleUtils::GetAssetBundlePath(std::string_view bundleName) {
    const framework::ContentFiles& files = framework::ContentFiles::Get();
    const auto downloaded = files.findDownloaded ? files.findDownloaded(std::string(bundleName)) : std::nullopt;
    return downloaded.value_or(framework::ContentFiles::ShippedRecords(bundleName));
}

Asset<Record> BundleUtils::Find(std::string_view assetKey) {
    const auto found = Now().assets.find(assetKey);
    return found == Now().assets.end() ? nullptr : found->second;
}

Asset<Record> BundleUtils::Load(std::string_view bundleName, std::string_view fileName) {
    const std::string name(bundleName);
    Asset<Record> record;
    try {
        framework::ContentFiles::Get().ReadRecords(name, [&](const std::filesystem::path& place) {
            auto& bundle = Now().bundles.try_emplace(place, engine::Assets::Get(), place).first->second;
            record = bundle.Load<Record>(fileName);
            if (!record)
                throw engine::Error(place.string() + " has no " + std::string(fileName));
        });
    } catch (const std::exception& error) {
        engine::Log(engine::LogLevel::Error, "Failed to load AssetBundle! - " + name + ": " + error.what());
    }
    return record;
}

}  // namespace game
