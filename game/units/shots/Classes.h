#pragma once

namespace game {

void RegisterShots();  // registers units that shoot, and their shots

}  // namespace game
