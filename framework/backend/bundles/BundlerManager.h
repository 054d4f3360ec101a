#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/assets/Bundle.h"
#include "engine/base/Event.h"
#include "engine/core/Task.h"
#include "engine/data/Log.h"
#include "engine/objects/Component.h"
#include "foundation/Block.h"
#include "framework/backend/bundles/BundleInfo.h"

namespace framework {

// Which bundles the game needs. A game that has some derives its own from it.
class BundleMetaConfiguration : public engine::Record {
public:
    virtual std::vector<BundleInfo> GenerateAllBundleInfoList() const = 0;
    virtual std::vector<BundleInfo> GenerateBundleInfoToCacheList() const = 0;  // those that must be there at the start
    // Everybody shares a record, so what a server changes makes a new one.
    virtual std::shared_ptr<const BundleMetaConfiguration> ApplyPatch(const engine::Json& node) const = 0;
};

// Brings bundles of assets, shipped ones and those of a server. Each is fetched once, kept on the device, and stays in
// memory for as long as somebody holds it.
class BundlerManager : public engine::Component {
public:
    using BundlePointer = std::shared_ptr<engine::Bundle>;

    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    std::shared_ptr<const BundleMetaConfiguration> configuration;  // none: the game has no bundles

    bool ConfigurationExists() const { return configuration != nullptr; }
    void ApplyPatch(const engine::Json& node);  // changes which bundles there are, from the next one asked for on
    bool OnCachePreparing() const { return preparing; }
    bool CachePrepared() const { return prepared; }
    int CacheItemCount() const { return cacheItemCount; }  // of the pass that runs; else 0

    // Fetches what must be there at the start, one after another. A failed pass may be repeated.
    void PrepareCache();
    engine::Event<bool, const std::string&> OnCachingStateChanged;  // it has started, or ended; why it failed
    engine::Event<int, float> OnCachingItemStatusChanged;           // which one, and how much of it has come

    void LoadAssetBundle(const BundleInfo& bundleInfo, foundation::Block<BundlePointer> onFinish);  // none: failed
    // The same for who awaits it. It begins when it is awaited.
    engine::Task<BundlePointer> LoadAssetBundleAsync(BundleInfo bundleInfo, std::function<void(float)> progress = {});
    void ClearBundleCache(const BundleInfo& bundleInfo);

    // None: no bundle, or it has no such asset of this kind, or a broken one.
    template <class T>
    void LoadAsset(const BundlePointer& bundle, const std::string& assetName,
                   const foundation::Block<engine::Asset<T>>& onFinish) const {
        engine::Asset<T> asset;
        try {
            if (bundle)
                asset = bundle->Load<T>(assetName);
        } catch (const std::exception&) {
            engine::ReportException(assetName);
        }
        onFinish(std::move(asset));
    }

private:
    engine::Task<> Prepare(std::vector<BundleInfo> bundles);
    engine::Task<> LoadFor(BundleInfo bundleInfo, foundation::Block<BundlePointer> onFinish);

    bool preparing = false, prepared = false;
    int cacheItemCount = 0;
};

}  // namespace framework
