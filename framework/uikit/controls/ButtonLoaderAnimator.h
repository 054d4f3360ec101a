#pragma once

#include "framework/uikit/controls/LoaderAnimation.h"

namespace framework {

// Ends with a mark of success, or with its words again.
class ButtonLoaderAnimator : public LoaderAnimation {
public:
    void Describe(engine::Archive& archive) override;

    engine::Ref<engine::Image> loadedIndicator;

    void StopLoadingAnimation(float pauseTime, bool success, bool hideButtonOnSuccess, foundation::Block<> onStopped);

protected:
    std::vector<engine::Ref<engine::Image>> Results() const override { return {loadedIndicator}; }
};

// Has a mark for failures, too, and does afterwards what it is told.
class StateButtonLoaderAnimator : public LoaderAnimation {
public:
    void Describe(engine::Archive& archive) override;

    engine::Ref<engine::Image> successIndicator, failIndicator;  // without the latter its words come back

    void StopLoadingAnimation(float pauseTime, bool success, OnStoppedBehaviour behaviour,
                              foundation::Block<> onStopped);

protected:
    std::vector<engine::Ref<engine::Image>> Results() const override { return {successIndicator, failIndicator}; }
};

}  // namespace framework
