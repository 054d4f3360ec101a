#pragma once

namespace engine {

void RegisterLabels();

}  // namespace engine
