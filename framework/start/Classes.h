#pragma once

namespace framework {

void RegisterFeatures();

}  // namespace framework
