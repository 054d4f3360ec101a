#pragma once

#include <functional>

namespace engine {
class Object;
}

namespace game {

using TransElem = std::function<void(engine::Object&)>;
void ForEach(const engine::Object& transform, const TransElem& forElem, const std::function<void()>& end = {});
void FlipTr(engine::Object& tr);  // mirrors the object, or undoes it
bool ChildEmptyOrAllInactive(const engine::Object& trans);
// Destroys all children: at once if isDestroyImmediate is true, otherwise at the end of the frame.
void ClearAllChildren(engine::Object& trans, bool isDestroyImmediate = false);

}  // namespace game
