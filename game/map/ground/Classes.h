#pragma once

namespace game {

void RegisterGround();  // registers the components of the ground, so that data can name them

}  // namespace game
