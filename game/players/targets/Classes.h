#pragma once

namespace game {

void RegisterTargets();

}  // namespace game
