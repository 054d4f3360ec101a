#pragma once

#include "framework/uikit/Slides.h"

namespace framework {

// A mark or a bar at the upper or lower edge of a list, beyond which it hides.
class EdgeAnchoredMark : public Slides {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override { OnObjectToggle.Raise(true); }
    void OnDisable() override { OnObjectToggle.Raise(false); }

    void Show(bool force) { SetShown(true, force); }
    void Hide(bool force) { SetShown(false, force); }
    bool Showed() const { return IsShown(); }

    engine::Event<bool> OnObjectToggle;                 // there is something to see, or no more
    engine::Event<float>& OnAnimationUpdate = onMoved;  // 0: beyond the edge, 1: in sight
};

}  // namespace framework
