#pragma once

namespace engine {

void RegisterObjects();  // registers templates as a kind of asset

}  // namespace engine
