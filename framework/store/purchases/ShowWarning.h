#pragma once

namespace framework {

void ShowWarning(const char* textKey);  // a short line at the upper edge

}  // namespace framework
