#pragma once

namespace framework {

void RegisterAwards();

}  // namespace framework
