#pragma once

namespace engine {

void RegisterWidgets();

}  // namespace engine
