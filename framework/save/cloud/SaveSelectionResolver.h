#pragma once

#include <cstdint>
#include <optional>

#include "engine/core/Task.h"
#include "framework/save/format/Save.h"
#include "framework/save/interfaces/SaveSelectionType.h"

namespace framework {
class CloudSaveProvider;

// The device's save stays, unless the cloud's is later: then the player chooses.
class SaveSelectionResolver {
public:
    explicit SaveSelectionResolver(CloudSaveProvider& provider) : provider(provider) {}

    engine::Task<SaveSelectionType> Resolve(std::optional<Save> localSave);
    static std::int64_t GetLocalSaveTime(const std::optional<Save>& localSave);  // 0: unknown

private:
    CloudSaveProvider& provider;
};

}  // namespace framework
