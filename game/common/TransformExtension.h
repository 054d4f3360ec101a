#pragma once

#include <functional>

namespace engine {
class Object;
}

namespace game {

using TransElem = std::function<void(engine::Object&)>;
void ForEach(const engine::Object& transform, const TransElem& forElem, const std::function<void()>& end = {});
void FlipTr(engine::Object& tr);
bool ChildEmptyOrAllInactive(const engine::Object& trans);
void ClearAllChildren(engine::Object& trans, bool isDestroyImmediate = false);

}  // namespace game
