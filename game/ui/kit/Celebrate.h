#pragma once

namespace engine {
class Object;
}

namespace game {

// What has just become better jumps, and is heard.
void Celebrate(engine::Object& number);

}  // namespace game
