#pragma once

#include "engine/base/Json.h"

// The save on this device: "main.state", and beside it a copy of the last one that was loaded whole.
namespace framework::LocalSaveService {

using IsWhole = bool (*)(const engine::Json& save);

engine::Json Load(IsWhole isWhole);   // null when there is none, or nothing that can be used
void Save(const engine::Json& save);  // throws when it fails; the old one is then untouched

}  // namespace framework::LocalSaveService
