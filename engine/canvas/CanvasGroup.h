#pragma once

#include "engine/canvas/UiPart.h"

namespace engine {

// Fades everything below its object, disables it, or lets touches go through it.
class CanvasGroup : public UiPart {
public:
    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;

    float alpha = 1;
    bool interactable = true, blocksTouches = true;
    bool ignoreParents = false;  // true: groups above this one have no effect on the objects below it
};

// The combined effect of an object's own group and all groups above it.
struct GroupState {
    float alpha = 1;
    bool interactable = true, blocksTouches = true;

    void Add(const CanvasGroup& group);
};
GroupState GroupsOf(const Object& object);

}  // namespace engine
