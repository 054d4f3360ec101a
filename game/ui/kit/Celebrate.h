#pragma once

namespace engine {
class Object;
}

namespace game {

// Makes a number grow for a moment and plays a sound, because its value has just improved.
void Celebrate(engine::Object& number);

}  // namespace game
