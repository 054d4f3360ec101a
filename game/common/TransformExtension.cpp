/*
 * Helpers for an object and its direct children: visiting, mirroring, checking and destroying
 * them. Deeper levels aren't visited here.
 */
#include "game/common/TransformExtension.h"

#include <algorithm>

#include "engine/objects/Instantiate.h"
#include "engine/objects/Object.h"

namespace game {

void ForEach(const engine::Object& transform, const TransElem& forElem, const std::function<void()>& end) {
    const std::vector<engine::Object*> children = transform.Children();  // a copy, because forElem may remove children
    if (forElem)
        for (engine::Object* child : children)
            forElem(*child);
    // Runs even if there are no children or forElem is empty.
    if (end)
        end();
}

void FlipTr(engine::Object& tr) {
    const engine::Vec2 scale = tr.LocalScale();
    // Negating x mirrors the object horizontally; a second call restores it.
    tr.SetLocalScale({-scale.x, scale.y});
}

bool ChildEmptyOrAllInactive(const engine::Object& trans) {
    // True without children. Looks at each child's own switch, not at whether its parents are
    // active.
    return std::ranges::none_of(trans.Children(), [](const engine::Object* child) { return child->IsActiveSelf(); });
}

void ClearAllChildren(engine::Object& trans, bool isDestroyImmediate) {
    // Copied first, since destroying children can change the parent's list during the loop.
    const std::vector<engine::Object*> children = trans.Children();
    for (engine::Object* child : children)
        isDestroyImmediate ? engine::DestroyNow(child) : engine::Destroy(child);
}

}  // namespace game
