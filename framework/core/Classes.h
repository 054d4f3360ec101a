#pragma once

namespace framework {

void RegisterCore();

}  // namespace framework
