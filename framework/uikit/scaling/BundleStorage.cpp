#include "framework/uikit/scaling/BundleStorage.h"

#include <algorithm>

#include "engine/base/Archive.h"

namespace framework {

void BundleStorage::StorageItem::Describe(engine::Archive& archive) { archive("scale", scale)("info", info); }

void BundleStorage::Describe(engine::Archive& archive) { archive("items", items); }

const BundleInfo* BundleStorage::GetBundleInfoForScale(Scale scale) const {
    if (items.empty())
        return nullptr;
    const auto found =
        std::find_if(items.begin(), items.end(), [scale](const StorageItem& item) { return item.scale == scale; });
    return found == items.end() ? &items.front().info : &found->info;
}

}  // namespace framework
