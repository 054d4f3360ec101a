#pragma once

namespace engine {

void RegisterWidgets();  // registers the classes of this folder that data can name

}  // namespace engine
