#pragma once

#include <cstdint>
#include <optional>

#include "engine/core/Task.h"
#include "framework/save/format/Save.h"
#include "framework/save/interfaces/SaveSelectionType.h"

namespace framework {

// Takes the cloud's save if it is a later state of the device's castle; otherwise the player chooses. The cloud's save
// must not be an earlier state.
namespace SaveSelectionResolver {

engine::Task<SaveSelectionType> Resolve(Save localSave, Save cloudSave);
std::int64_t GetLocalSaveTime(const std::optional<Save>& localSave);  // 0: unknown

}  // namespace SaveSelectionResolver

}  // namespace framework
