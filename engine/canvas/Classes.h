#pragma once

namespace engine {

void RegisterCanvas();  // registers the classes of this folder that data can name

}  // namespace engine
