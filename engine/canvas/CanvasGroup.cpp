#include "engine/canvas/CanvasGroup.h"

#include <algorithm>

#include "engine/base/Archive.h"
#include "engine/canvas/UiRect.h"
#include "engine/objects/Object.h"

namespace engine {

void CanvasGroup::Describe(Archive& archive) {
    archive("alpha", alpha)("interactable", interactable)("blocksTouches", blocksTouches)("ignoreParents",
                                                                                          ignoreParents);
}

void CanvasGroup::Join(UiParts& parts) {
    if (!parts.group)
        parts.group = this;
}

void GroupState::Add(const CanvasGroup& group) {
    alpha *= group.alpha > 0 ? std::min(group.alpha, 1.0f) : 0;
    interactable = interactable && group.interactable;
    blocksTouches = blocksTouches && group.blocksTouches;
}

GroupState GroupsOf(const Object& object) {
    GroupState state;
    for (const Object* at = &object; at; at = at->Parent()) {
        const UiRect* rect = UiRect::Of(*at);
        const CanvasGroup* group = rect ? rect->Parts().group : nullptr;
        if (!IsOn(group))
            continue;
        state.Add(*group);
        if (group->ignoreParents)
            break;
    }
    return state;
}

}  // namespace engine
