#pragma once

namespace engine {

void RegisterSound();  // sources as components, sounds as assets

}  // namespace engine
