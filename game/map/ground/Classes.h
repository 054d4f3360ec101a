#pragma once

namespace game {

void RegisterGround();  // what the maps look like, as data may name it

}  // namespace game
