#pragma once

namespace engine {

void RegisterMap();  // registers the components of this folder

}  // namespace engine
