#pragma once

namespace game {

void RegisterGround();

}  // namespace game
