#pragma once

namespace framework {

void RegisterLocalNotifications();  // the features that data may configure

}  // namespace framework
