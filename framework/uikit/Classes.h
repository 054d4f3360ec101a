#pragma once

namespace framework {

void RegisterUikit();

}  // namespace framework
