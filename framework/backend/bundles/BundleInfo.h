#pragma once

#include <cstdint>
#include <string>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"

namespace framework {

// One bundle of assets: where it is to be had, and in which version.
class BundleInfo {
public:
    void Describe(engine::Archive& archive);

    const std::string& Path() const { return IsLocal && !LocalPath.empty() ? LocalPath : RemotePathAndroid; }

    int Id = 0;  // 0 or less: none
    std::string Name;
    std::uint32_t Version = 0;  // a new number makes devices fetch it again
    bool IsLocal = false;       // it ships with the game
    std::string LocalPath;      // below content/
    std::string RemotePathIOS, RemotePathAndroid;
    bool IsForceCached = false;
    bool IsOffered = true;  // no: only players who own something of it see it
};

// All bundles that a part of the game knows. A server may change the list.
class BundleConfiguration : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    const std::vector<BundleInfo>& AllBundleInfo() const { return allBundleInfo; }
    const BundleInfo* TryGetBundle(int id) const;                   // none
    const BundleInfo* TryGetBundle(const std::string& name) const;  // in any letter case

    void ApplyPatch(const engine::Json& node);  // {"data": [...]}: known ids change, new ones are added

private:
    std::vector<BundleInfo> allBundleInfo;
};

}  // namespace framework
