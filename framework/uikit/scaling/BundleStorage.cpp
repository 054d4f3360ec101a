/*
 * Keeps a list of bundles by scale and answers lookups with pointers into it, so a result is valid
 * only until items changes.
 */
#include "framework/uikit/scaling/BundleStorage.h"

#include <algorithm>

#include "engine/base/Archive.h"

namespace framework {

void BundleStorage::StorageItem::Describe(engine::Archive& archive) { archive("scale", scale)("info", info); }

void BundleStorage::Describe(engine::Archive& archive) { archive("items", items); }

const BundleStorage::StorageItem* BundleStorage::GetItemForScale(Scale scale) const {
    if (items.empty())
        return nullptr;
    // If a scale occurs twice, the first item wins.
    const auto found = std::ranges::find(items, scale, &StorageItem::scale);
    return found == items.end() ? &items.front() : &*found;
}

const BundleInfo* BundleStorage::GetBundleInfoForScale(Scale scale) const {
    const StorageItem* item = GetItemForScale(scale);
    return item ? &item->info : nullptr;
}

}  // namespace framework
