#pragma once

namespace engine {

void RegisterMotion();

}  // namespace engine
