#pragma once

#include <cstdint>
#include <string>

#include "engine/assets/Record.h"
#include "engine/base/Archive.h"

namespace framework {

class BundleInfo {
public:
    void Describe(engine::Archive& archive);

    const std::string& Path() const { return IsLocal && !LocalPath.empty() ? LocalPath : RemotePathAndroid; }

    int Id = 0;  // 0 or less: no bundle
    std::string Name;
    std::uint32_t Version = 0;  // devices download the bundle again when this changes
    bool IsLocal = false;       // true: it is shipped with the game
    std::string LocalPath;      // relative to content/
    std::string RemotePathIOS, RemotePathAndroid;
    bool IsForceCached = false;
    bool IsOffered = true;  // false: nothing from the bundle is for sale any more
};

class BundleConfiguration : public engine::Record {
public:
    void Describe(engine::Archive& archive) override;

    const std::vector<BundleInfo>& AllBundleInfo() const { return allBundleInfo; }
    const BundleInfo* TryGetBundle(int id) const;
    const BundleInfo* TryGetBundle(const std::string& name) const;  // ignores upper and lower case

    // Applies a change such as {"data": [...]}: replaces the bundles with known ids, and adds the others.
    void ApplyPatch(const engine::Json& node);

private:
    std::vector<BundleInfo> allBundleInfo;
};

}  // namespace framework
