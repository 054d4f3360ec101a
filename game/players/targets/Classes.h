#pragma once

namespace game {

void RegisterTargets();  // registers the goals that a castle's record can name

}  // namespace game
