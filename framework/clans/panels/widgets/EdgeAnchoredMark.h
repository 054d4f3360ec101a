#pragma once

#include "framework/uikit/Slides.h"

namespace framework {

class EdgeAnchoredMark : public Slides {
public:
    void Describe(engine::Archive& archive) override;
    void OnEnable() override { OnObjectToggle.Raise(true); }
    void OnDisable() override { OnObjectToggle.Raise(false); }

    void Show(bool force) { SetShown(true, force); }
    void Hide(bool force) { SetShown(false, force); }
    bool Showed() const { return IsShown(); }

    engine::Event<bool> OnObjectToggle;                 // true: it becomes visible; false: it is completely hidden
    engine::Event<float>& OnAnimationUpdate = onMoved;  // 0: hidden beyond the edge, 1: fully visible
};

}  // namespace framework
