#pragma once

namespace framework {

void RegisterLocalNotifications();  // registers the features, so that data can configure them

}  // namespace framework
