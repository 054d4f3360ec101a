#pragma once

namespace framework {

void RegisterScreens();

}  // namespace framework
