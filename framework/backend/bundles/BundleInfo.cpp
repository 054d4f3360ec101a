/*
 * Stores the list of known bundles, finds them by id or name, and merges changes into the list.
 */
#include "framework/backend/bundles/BundleInfo.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Records.h"

namespace framework {

// IsOffered isn't among the fields, so a newly read bundle has its default, true.
void BundleInfo::Describe(engine::Archive& archive) {
    archive("id", Id)("name", Name)("version", Version)("is_local", IsLocal)("local_path", LocalPath);
    archive("remote_path_ios", RemotePathIOS)("remote_path_android", RemotePathAndroid);
    archive("is_force_cached", IsForceCached);
}

void BundleConfiguration::Describe(engine::Archive& archive) { archive("allBundleInfo", allBundleInfo); }

// The pointer leads into the list, and a later ApplyPatch may make it invalid.
const BundleInfo* BundleConfiguration::TryGetBundle(int id) const {
    const auto found = std::ranges::find(allBundleInfo, id, &BundleInfo::Id);
    return found == allBundleInfo.end() ? nullptr : &*found;
}

const BundleInfo* BundleConfiguration::TryGetBundle(const std::string& name) const {
    const auto found = std::ranges::find_if(
        allBundleInfo, [&](const BundleInfo& info) { return engine::SameLetters(info.Name, name); });
    return found == allBundleInfo.end() ? nullptr : &*found;
}

// A known bundle is replaced as a whole and keeps none of its old values. With ids 1 and 2 in the
// list, a patch with 2, 3 and 0 replaces 2, appends 3 and skips 0.
void BundleConfiguration::ApplyPatch(const engine::Json& node) {
    for (BundleInfo& patch : engine::ReadEach<BundleInfo>(engine::JsonView(node)["data"], "bundles")) {
        if (patch.Id <= 0)
            continue;
        const auto known = std::ranges::find(allBundleInfo, patch.Id, &BundleInfo::Id);
        if (known == allBundleInfo.end())
            allBundleInfo.push_back(std::move(patch));
        else
            *known = std::move(patch);
    }
}

}  // namespace framework
