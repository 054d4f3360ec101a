#pragma once

namespace engine {

void RegisterPaths();  // registers the classes of this folder that data can name

}  // namespace engine
