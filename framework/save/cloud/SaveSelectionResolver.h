#pragma once

#include <cstdint>
#include <optional>

#include "engine/core/Task.h"
#include "framework/save/format/Save.h"
#include "framework/save/interfaces/SaveSelectionType.h"

namespace framework {

// Two saves of one player. Where one has grown out of the other, the later one stays; of two castles, or of what was
// done apart on two devices, the player chooses.
namespace SaveSelectionResolver {

engine::Task<SaveSelectionType> Resolve(Save localSave, Save cloudSave);
std::int64_t GetLocalSaveTime(const std::optional<Save>& localSave);  // 0: unknown

}  // namespace SaveSelectionResolver

}  // namespace framework
