#pragma once

#include "framework/uikit/controls/LoaderAnimation.h"

namespace framework {

// Shows a wheel on a button while it loads, then a mark if that succeeded, otherwise the button's words again.
class ButtonLoaderAnimator : public LoaderAnimation {
public:
    void Describe(engine::Archive& archive) override;

    engine::Ref<engine::Image> loadedIndicator;

    void StopLoadingAnimation(float pauseTime, bool success, bool hideButtonOnSuccess, foundation::Block<> onStopped);

protected:
    std::vector<engine::Ref<engine::Image>> Results() const override { return {loadedIndicator}; }
};

class StateButtonLoaderAnimator : public LoaderAnimation {
public:
    void Describe(engine::Archive& archive) override;

    // Without a failIndicator, the words return after a failure.
    engine::Ref<engine::Image> successIndicator, failIndicator;

    void StopLoadingAnimation(float pauseTime, bool success, OnStoppedBehaviour behaviour,
                              foundation::Block<> onStopped);

protected:
    std::vector<engine::Ref<engine::Image>> Results() const override { return {successIndicator, failIndicator}; }
};

}  // namespace framework
