#pragma once

namespace engine {

void RegisterAssets();

}  // namespace engine
