#pragma once

namespace game {

void RegisterShots();  // who shoots, and what

}  // namespace game
