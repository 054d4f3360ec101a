#pragma once

#include <cstdint>
#include <optional>

#include "engine/core/Task.h"
#include "framework/save/format/Save.h"
#include "framework/save/interfaces/SaveSelectionType.h"

namespace framework {

// Chooses between two saves of one player, if the cloud's isn't an earlier state of the device's. A later state is
// taken. If they are different castles, or one castle was played separately on two devices, the player chooses.
namespace SaveSelectionResolver {

engine::Task<SaveSelectionType> Resolve(Save localSave, Save cloudSave);
std::int64_t GetLocalSaveTime(const std::optional<Save>& localSave);  // 0: unknown

}  // namespace SaveSelectionResolver

}  // namespace framework
