#pragma once

namespace engine {

void RegisterObjects();

}  // namespace engine
