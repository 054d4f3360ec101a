#pragma once

namespace framework {

void RegisterArena();

}  // namespace framework
