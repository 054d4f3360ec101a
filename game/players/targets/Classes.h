#pragma once

namespace game {

void RegisterTargets();  // the goals that castles may name

}  // namespace game
