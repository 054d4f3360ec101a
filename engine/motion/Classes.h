#pragma once

namespace engine {

void RegisterMotion();  // skeletons, as components and as assets

}  // namespace engine
