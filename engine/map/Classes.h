#pragma once

namespace engine {

void RegisterMap();  // the components of this folder

}  // namespace engine
