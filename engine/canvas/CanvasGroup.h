#pragma once

#include "engine/canvas/UiPart.h"

namespace engine {

class CanvasGroup : public UiPart {
public:
    void Describe(Archive& archive) override;
    void Join(UiParts& parts) override;

    float alpha = 1;
    bool interactable = true, blocksTouches = true;
    bool ignoreParents = false;  // true: groups above this one have no effect on its object and the objects below it
};

struct GroupState {
    float alpha = 1;
    bool interactable = true, blocksTouches = true;

    void Add(const CanvasGroup& group);
};
GroupState GroupsOf(const Object& object);

}  // namespace engine
