#pragma once

namespace framework {

void RegisterControls();

}  // namespace framework
