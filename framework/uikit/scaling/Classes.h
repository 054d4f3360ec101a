#pragma once

namespace framework {

void RegisterScaling();

}  // namespace framework
