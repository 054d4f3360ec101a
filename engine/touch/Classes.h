#pragma once

namespace engine {

void RegisterTouch();

}  // namespace engine
