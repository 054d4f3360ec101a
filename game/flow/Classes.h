#pragma once

namespace game {

void RegisterFlow();  // what leads from scene to scene

}  // namespace game
