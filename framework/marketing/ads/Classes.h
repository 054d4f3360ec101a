#pragma once

namespace framework {

void RegisterAds();

}  // namespace framework
