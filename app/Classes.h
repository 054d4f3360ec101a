#pragma once

namespace app {

void RegisterClasses();

}  // namespace app
