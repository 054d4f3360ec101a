#pragma once

namespace engine {

void RegisterSound();  // registers sound sources as components and sounds as assets

}  // namespace engine
