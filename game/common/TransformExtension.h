#pragma once

namespace engine {
class Object;
}

namespace game {

void FlipTr(engine::Object& tr);  // mirrors it, or back
bool ChildEmptyOrAllInactive(const engine::Object& trans);
void ClearAllChildren(engine::Object& trans, bool isDestroyImmediate = false);  // else they go with this frame

}  // namespace game
