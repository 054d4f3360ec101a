#pragma once

namespace engine {

void RegisterMap();

}  // namespace engine
