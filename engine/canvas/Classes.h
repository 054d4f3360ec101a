#pragma once

namespace engine {

void RegisterCanvas();

}  // namespace engine
