#pragma once

namespace framework {

void RegisterEvents();

}  // namespace framework
