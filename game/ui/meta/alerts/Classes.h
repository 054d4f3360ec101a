#pragma once

namespace game {

void RegisterMenuAlerts();

}  // namespace game
