#pragma once

namespace engine {

void RegisterLabels();  // registers the classes of this folder that data can name

}  // namespace engine
