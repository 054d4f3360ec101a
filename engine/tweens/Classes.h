#pragma once

namespace engine {

void RegisterTweens();  // registers the classes of this folder that data can name

}  // namespace engine
