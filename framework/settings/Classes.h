#pragma once

namespace framework {

void RegisterSettings();

}  // namespace framework
