#pragma once

namespace engine {

void RegisterPaths();

}  // namespace engine
