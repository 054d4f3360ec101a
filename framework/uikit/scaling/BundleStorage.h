#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "framework/backend/bundles/BundleInfo.h"
#include "framework/uikit/scaling/Scale.h"

namespace framework {

class BundleStorage : public engine::Record {
public:
    struct StorageItem {
        void Describe(engine::Archive& archive);

        Scale scale = Scale::x2;
        BundleInfo info;
    };

    void Describe(engine::Archive& archive) override;

    std::vector<StorageItem> items;

    // If no item has this scale, returns the first one. Null if there are no items.
    const StorageItem* GetItemForScale(Scale scale) const;
    const BundleInfo* GetBundleInfoForScale(Scale scale) const;
};

}  // namespace framework
