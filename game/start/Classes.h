#pragma once

namespace game {

void RegisterStart();  // what leads from scene to scene

}  // namespace game
