#pragma once

namespace engine {

void RegisterObjects();  // templates

}  // namespace engine
