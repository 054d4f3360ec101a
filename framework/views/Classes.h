#pragma once

namespace framework {

void RegisterViews();

}  // namespace framework
