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

class BundleMetaConfiguration : public engine::Record {
public:
    virtual std::vector<BundleInfo> GenerateAllBundleInfoList() const = 0;
    // The bundles that must be loaded before the game starts.
    virtual std::vector<BundleInfo> GenerateBundleInfoToCacheList() const = 0;
    // Returns a changed copy, because the record itself is shared.
    virtual std::shared_ptr<const BundleMetaConfiguration> ApplyPatch(const engine::Json& node) const = 0;
};

// Downloaded bundles are kept on the device, and stay in memory as long as somebody holds them.
class BundlerManager : public engine::Component {
public:
    using BundlePointer = std::shared_ptr<engine::Bundle>;

    void Describe(engine::Archive& archive) override;
    void OnCreate() override;

    std::shared_ptr<const BundleMetaConfiguration> configuration;  // null: the game has no bundles

    bool ConfigurationExists() const { return configuration != nullptr; }
    // The change affects only bundles that are requested afterwards.
    void ApplyPatch(const engine::Json& node);
    bool OnCachePreparing() const { return preparing; }
    bool CachePrepared() const { return prepared; }
    int CacheItemCount() const { return cacheItemCount; }

    // Loads the bundles that must be there before the game starts. It can be called again after a failure.
    void PrepareCache();
    // Raised with true when PrepareCache begins, and with false when it has ended; the text is the error, if there was
    // one.
    engine::Event<bool, const std::string&> OnCachingStateChanged;
    // Raised with the index of a bundle, and with how much of it is loaded, from 0 to 1. Subscribers are removed when
    // PrepareCache ends.
    engine::Event<int, float> OnCachingItemStatusChanged;

    // onFinish gets null if the bundle can't be loaded.
    void LoadAssetBundle(const BundleInfo& bundleInfo, foundation::Block<BundlePointer> onFinish);
    engine::Task<BundlePointer> LoadAssetBundleAsync(BundleInfo bundleInfo, std::function<void(float)> progress = {});
    void ClearBundleCache(const BundleInfo& bundleInfo);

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
