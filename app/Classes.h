#pragma once

namespace app {

void RegisterClasses();  // all that data may name, in the whole game

}  // namespace app
