#pragma once

namespace framework {

void RegisterSaveAlerts();

}  // namespace framework
