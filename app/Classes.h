#pragma once

namespace app {

void RegisterClasses();  // Registers all classes of the game that data files can name.

}  // namespace app
