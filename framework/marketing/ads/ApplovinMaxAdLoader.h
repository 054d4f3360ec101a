/*
 * Declares a load that can be awaited and gives true once an advertisement is ready.
 */
#pragma once

#include <string>

#include "engine/core/Task.h"
#include "engine/phone/Ads.h"

namespace framework::ApplovinMaxAdLoader {

engine::Task<bool> Load(engine::AdKind kind, std::string unit);

}  // namespace framework::ApplovinMaxAdLoader
