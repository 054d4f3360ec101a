#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "framework/backend/bundles/BundleInfo.h"
#include "framework/uikit/scaling/Scale.h"

namespace framework {

// Knows which bundle contains the pictures for each scale.
class BundleStorage : public engine::Record {
public:
    struct StorageItem {
        void Describe(engine::Archive& archive);

        Scale scale = Scale::x2;
        BundleInfo info;
    };

    void Describe(engine::Archive& archive) override;

    std::vector<StorageItem> items;

    // Returns the item for this scale, or the first item if there is none for it; null if there are no items at all.
    const StorageItem* GetItemForScale(Scale scale) const;
    const BundleInfo* GetBundleInfoForScale(Scale scale) const;
};

}  // namespace framework
