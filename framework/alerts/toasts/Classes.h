#pragma once

namespace framework {

void RegisterToasts();

}  // namespace framework
