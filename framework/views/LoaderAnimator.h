/*
 * Declares a loader that hops while it is enabled and can be faded in and out.
 */
#pragma once

#include "engine/base/Numbers.h"
#include "engine/objects/Component.h"

namespace engine {
class UiRect;
}

namespace framework {

class LoaderAnimator : public engine::Component {
public:
    void Describe(engine::Archive& archive) override;
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override { CancelAnimations(); }

    engine::Ref<engine::UiRect> glareRect;
    // containerOffsetY is subtracted from the place, so -2 moves the loader by +2 in y.
    float glareOffsetX = 43, containerOffsetY = -2;

    void Show(bool force);
    void Hide(bool force);
    void CancelAnimations();

private:
    engine::Task<> Hop();

    engine::Vec2 glarePlace, place;
    // Set once both places are stored; until then OnEnable must not start Hop.
    bool started = false;
};

}  // namespace framework
