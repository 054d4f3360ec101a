#pragma once

namespace engine {

void RegisterTouch();  // registers the classes of this folder that data can name

}  // namespace engine
