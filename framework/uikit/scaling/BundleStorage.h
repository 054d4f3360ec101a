#pragma once

#include <vector>

#include "engine/assets/Record.h"
#include "framework/backend/bundles/BundleInfo.h"
#include "framework/uikit/scaling/Scale.h"

namespace framework {

// Which bundle holds the pictures of each scale.
class BundleStorage : public engine::Record {
public:
    struct StorageItem {
        void Describe(engine::Archive& archive);

        Scale scale = Scale::x2;
        BundleInfo info;
    };

    void Describe(engine::Archive& archive) override;

    std::vector<StorageItem> items;

    const StorageItem* GetItemForScale(Scale scale) const;  // the first for a missing one; none without any
    const BundleInfo* GetBundleInfoForScale(Scale scale) const;
};

}  // namespace framework
