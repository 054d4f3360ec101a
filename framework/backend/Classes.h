#pragma once

namespace framework {

void RegisterBackend();

}  // namespace framework
