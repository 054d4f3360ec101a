#pragma once

#include "engine/canvas/UiPart.h"

namespace engine {

// Fades, disables or opens to touches everything below its object.
class CanvasGroup : public UiPart {
public:
    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;

    float alpha = 1;
    bool interactable = true, blocksTouches = true;
    bool ignoreParents = false;  // groups above do not count for what is below
};

// What all groups above an object, and its own, come to.
struct GroupState {
    float alpha = 1;
    bool interactable = true, blocksTouches = true;

    void Add(const CanvasGroup& group);
};
GroupState GroupsOf(const Object& object);

}  // namespace engine
