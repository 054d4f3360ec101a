#pragma once

#include <cstdint>

#include "framework/core/features/FeatureConfig.h"

namespace framework {

class PVPArenaFeatureConfig : public FeatureConfig {
public:
    void Describe(engine::Archive& archive) override {
        FeatureConfig::Describe(archive);
        archive("autoSync", AutoSync)("syncInterval", SyncInterval);
    }

    bool AutoSync = true;
    std::int64_t SyncInterval = 60;  // seconds for which an answer of the server counts as fresh
};

}  // namespace framework
