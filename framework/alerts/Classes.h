#pragma once

namespace framework {

void RegisterAlerts();

}  // namespace framework
