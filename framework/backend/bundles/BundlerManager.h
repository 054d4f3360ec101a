#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/assets/Bundle.h"
#include "engine/base/Event.h"
#include "engine/core/Task.h"
#include "engine/objects/Component.h"
#include "foundation/Block.h"
#include "framework/backend/bundles/BundleInfo.h"

namespace framework {

// Which bundles the game needs. A game that has some derives its own from it.
class BundleMetaConfiguration : public engine::Record {
public:
    virtual std::vector<BundleInfo> GenerateAllBundleInfoList() const = 0;
    virtual std::vector<BundleInfo> GenerateBundleInfoToCacheList() const = 0;  // those that must be there at the start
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
    bool OnCachePreparing() const { return preparing; }
    bool CachePrepared() const { return prepared; }

    // Fetches what must be there at the start, one after another. A failed pass may be repeated.
    void PrepareCache();
    engine::Event<bool, const std::string&> OnCachingStateChanged;  // it has started, or ended; why it failed
    engine::Event<int, float> OnCachingItemStatusChanged;           // which one, and how much of it has come

    void LoadAssetBundle(const BundleInfo& bundleInfo, foundation::Block<BundlePointer> onFinish);  // none: failed
    void ClearBundleCache(const BundleInfo& bundleInfo);

private:
    engine::Task<> Prepare(std::vector<BundleInfo> bundles);
    engine::Task<BundlePointer> Load(BundleInfo bundleInfo, std::function<void(float)> progress);
    engine::Task<> LoadFor(BundleInfo bundleInfo, foundation::Block<BundlePointer> onFinish);

    bool preparing = false, prepared = false;
};

}  // namespace framework
