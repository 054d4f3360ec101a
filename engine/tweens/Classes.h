#pragma once

namespace engine {

void RegisterTweens();

}  // namespace engine
