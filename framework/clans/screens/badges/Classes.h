#pragma once

namespace framework {

void RegisterBadgeScreens();

}  // namespace framework
