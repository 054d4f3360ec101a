#pragma once

#include "framework/uikit/controls/LoaderAnimation.h"

namespace framework {

// Shows on a button that it is waiting for something, and a mark after a success. After a failure, the button's words
// return.
class ButtonLoaderAnimator : public LoaderAnimation {
public:
    void Describe(engine::Archive& archive) override;

    engine::Ref<engine::Image> loadedIndicator;

    void StopLoadingAnimation(float pauseTime, bool success, bool hideButtonOnSuccess, foundation::Block<> onStopped);

protected:
    std::vector<engine::Ref<engine::Image>> Results() const override { return {loadedIndicator}; }
};

// Does the same with a second mark for failures. The caller decides how the button looks afterwards.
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
