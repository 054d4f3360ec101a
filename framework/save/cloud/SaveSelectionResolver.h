#pragma once

#include <cstdint>
#include <optional>

#include "engine/core/Task.h"
#include "framework/save/format/Save.h"
#include "framework/save/interfaces/SaveSelectionType.h"

namespace framework {

// Chooses between the device's save and the cloud's, which must not be an earlier state of the device's. If the cloud's
// save is a later state of the same castle, it is taken. If they are different castles, or one castle was played
// separately on two devices, the player chooses.
namespace SaveSelectionResolver {

engine::Task<SaveSelectionType> Resolve(Save localSave, Save cloudSave);
std::int64_t GetLocalSaveTime(const std::optional<Save>& localSave);  // 0: unknown

}  // namespace SaveSelectionResolver

}  // namespace framework
