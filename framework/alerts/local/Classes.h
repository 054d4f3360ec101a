#pragma once

namespace framework {

void RegisterLocalNotifications();

}  // namespace framework
