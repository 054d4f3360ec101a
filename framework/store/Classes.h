#pragma once

namespace framework {

void RegisterStore();

}  // namespace framework
