#pragma once

namespace engine {

void RegisterMotion();  // registers skeletons as components and as assets

}  // namespace engine
