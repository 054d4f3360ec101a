/*
 * Creates the features that the configuration asks for and passes their ownership to a storage.
 * Each call of Build makes a new storage with new features.
 */
#pragma once

#include <memory>
#include <stdexcept>

#include "framework/core/features/FeatureStorage.h"

namespace framework {
class GCConfig;
class IAppEvents;

class NoGameCoreConfigException : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

class FeatureStorageBuilder {
public:
    FeatureStorageBuilder(std::shared_ptr<const GCConfig> config, IAppEvents& appEvents);

    // Throws NoGameCoreConfigException if the configuration is null.
    std::unique_ptr<FeatureStorage> Build() const;

private:
    const std::shared_ptr<const GCConfig> config;
    IAppEvents& appEvents;
};

}  // namespace framework
