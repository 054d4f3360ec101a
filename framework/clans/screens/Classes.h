#pragma once

namespace framework {

void RegisterClanScreens();

}  // namespace framework
